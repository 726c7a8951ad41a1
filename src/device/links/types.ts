/** Addresses that leave the app, and links that lead into it. */
export type Links = {
  /** Opens an address outside the app: a page, another app, the dialer ("tel:"). Fails when nothing can open it. */
  open(address: string): Promise<void>;
  canOpen(address: string): Promise<boolean>;
  /** Opens the app's own page in the system's settings. A browser has none. */
  openSettings(): Promise<void>;
  /** The link that started the app; null when none did. A browser's is the address that the page was opened with. */
  getLaunchLink(): Promise<string | null>;
  /** Hears the links that arrive while the app runs, until the returned function is called. */
  onLink(listener: (link: string) => void): () => void;
  /**
   * Leads the browser's window itself to a page, which must lead back. A phone opens it outside the app. Where the screen
   * that leaves would only leave again, `isReturnedTo: false` lets the back button pass it over.
   */
  leaveTo(address: string, options?: { isReturnedTo?: boolean }): void;
};
