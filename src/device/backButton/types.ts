/** Android's back button. Elsewhere nobody presses it. */
export type BackButton = {
  /** Handlers are asked newest first, until one answers true. The returned function takes the handler away. */
  onPress(handler: () => boolean): () => void;
  /** What a press does that no handler took: the navigation container goes back and answers whether it could. */
  setGoBack(goBack: () => boolean): void;
};
