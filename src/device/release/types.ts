/** The files that the app loads while it runs. A phone holds them all; a server drops a browser's with the next release. */
export type Release = {
  /**
   * Starts the page anew if the server holds another release than the page runs, and does so once for each. Gives whether
   * the page is about to go. `keepsInput` leaves a page alone in which something is typed or another page is open.
   */
  startNewest(options: { keepsInput: boolean }): Promise<boolean>;
};
