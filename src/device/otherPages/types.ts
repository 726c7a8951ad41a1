/** The same app in other tabs of a browser, which share its storage. A phone runs the app once. */
export type OtherPages = {
  /** Hears what another page stores under a key: null when it removes it. */
  onStored(key: string, listener: (value: string | null) => void): void;
  /**
   * Hears that the browser shows this page again just as the user has left it, for another page. What was stored meanwhile
   * nobody has told it.
   */
  onComingBack(listener: () => void): void;
  /** Starts this page again with what is stored now. */
  startAgain(): void;
  /**
   * Does the work while no other goes on under the same name, here or in another page. The others wait in line, and can
   * then read what those before them have stored; a page that closes or crashes leaves the line.
   *
   * Gives what the work gives, or fails with a `NoTurnError` when its turn hasn't come within `waitsAtMost` milliseconds:
   * the work is then never begun. Work that asks for its own name again waits for itself.
   */
  takeTurn<Result>(name: string, work: () => Promise<Result>, options?: { waitsAtMost?: number }): Promise<Result>;
};
