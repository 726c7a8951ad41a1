/** "inactive" occurs only on iOS: during a move to or from the background, and under system dialogs. */
export type AppStateName = "active" | "inactive" | "background";

export type AppState = {
  get(): AppStateName;
  /** Returns an unsubscribe function. */
  onChange(listener: (state: AppStateName) => void): () => void;
};
