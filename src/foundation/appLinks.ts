type AppLinks = {
  /** Opens the screen for a path like "/deposit". */
  follow: (path: string) => void;
  /** The address of a screen that its name is enough for, or of a home's tab. Not every one has one. */
  pathTo: (screen: string, home?: string) => string | undefined;
  /** Receives a link as the attribution service has resolved it. */
  setOneLinkData: (result: unknown) => void;
};

/** Opens links to the app from folders before `frame` and `shell`, which provide it. Until then it does nothing. */
export const appLinks: AppLinks = {
  follow: () => {},
  pathTo: () => undefined,
  setOneLinkData: () => {},
};
