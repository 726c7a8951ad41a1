/** The same app in other tabs of a browser, which share its storage. A phone runs the app once. */
export type OtherPages = {
  /** Hears what another page stores under a key: null when it removes it. */
  onStored(key: string, listener: (value: string | null) => void): void;
  /** Starts this page again with what is stored now. */
  startAgain(): void;
};
