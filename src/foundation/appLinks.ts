type AppLinks = {
  /** Opens the screen for a path like "/deposit". */
  follow: (path: string) => void;
  /**
   * Returns the URL path of a screen. Undefined if no link leads there, or if the screen can't be opened without params.
   * `parentScreen` is the screen whose nested navigator contains it.
   */
  pathTo: (screen: string, parentScreen?: string) => string | undefined;
  /** Stores a link that the attribution service has resolved. */
  setOneLinkData: (result: unknown) => void;
};

/** Opens links to the app. A port, whose functions `shell` and `frame` provide. */
export const appLinks: AppLinks = {
  follow: () => {},
  pathTo: () => undefined,
  setOneLinkData: () => {},
};
