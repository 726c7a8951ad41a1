/** "inactive" is an iOS phone on its way to or from the background, or under a system sheet. */
export type AppStateName = "active" | "inactive" | "background";

export type AppState = {
  get(): AppStateName;
  /** Hears every change until the returned function is called. */
  onChange(listener: (state: AppStateName) => void): () => void;
};
