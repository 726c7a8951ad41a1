/** The back button of Android and of browsers. iPhones have none. */
export type BackButton = {
  /** Only the newest handler is called. Returns an unsubscribe function. */
  onPress(handler: () => void): () => void;
  /** Disables Android's back button until the returned function is called. Does nothing in browsers. */
  disable(): () => void;
  /** The simulated phone calls `goBack` when there is no handler. It returns whether the navigation container could go back. */
  setGoBackOfSimulatedPhone(goBack: () => boolean): void;
};
