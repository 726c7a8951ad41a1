/** Android's back button, and a browser's. Nobody presses one on an iPhone. */
export type BackButton = {
  /** The newest handler alone hears a press, until the returned function takes it away. */
  onPress(handler: () => void): () => void;
  /** Has Android's button do nothing meanwhile. Whoever is in a browser may leave. */
  ignore(): () => void;
  /** What a press does that no handler took: the navigation container goes back and answers whether it could. */
  setGoBack(goBack: () => boolean): void;
};
