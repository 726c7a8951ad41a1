type AppLinks = {
  /** Follows a path of the app, "/deposit". */
  follow: (path: string) => void;
  /** The address of a screen that its name is enough for, or of a home's tab. Not every one has one. */
  pathTo: (screen: string, home?: string) => string | undefined;
  /** Takes the attribution service's resolved link, unchanged. */
  setOneLinkData: (result: unknown) => void;
};

/** What leads into the app, for folders before `frame` and `shell`, which fill it in. Until then links lead nowhere. */
export const appLinks: AppLinks = {
  follow: () => {},
  pathTo: () => undefined,
  setOneLinkData: () => {},
};
