/** Opens addresses outside the app, and receives links to the app. */
export type Links = {
  /** Opens a page, another app or the dialer ("tel:"). Fails when nothing can open the address. */
  open(address: string): Promise<void>;
  canOpen(address: string): Promise<boolean>;
  /** Opens the app's page in the system's settings. Does nothing in browsers. */
  openSettings(): Promise<void>;
  /** Returns the link that started the app, or null. In browsers it is the address with which the page was opened. */
  getLaunchLink(): Promise<string | null>;
  /** Calls the listener with links that arrive while the app runs. Returns an unsubscribe function. */
  onLink(listener: (link: string) => void): () => void;
  /**
   * Replaces the app by the page in the browser's current tab. The page must redirect back to the app. Phones open it outside the
   * app, like `open`.
   *
   * A screen that calls this as soon as it opens must pass `keepsScreenInHistory: false`. Otherwise the browser's back button would
   * lead to that screen, which would leave the app again.
   */
  leaveTo(address: string, options?: { keepsScreenInHistory?: boolean }): void;
};
