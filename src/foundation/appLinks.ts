type AppLinks = {
  /** Follows a path of the app, "/deposit". */
  follow: (path: string) => void;
  /** Takes the attribution service's resolved link, unchanged. */
  setOneLinkData: (result: unknown) => void;
};

/** What leads into the app, for folders before `frame` and `shell`, which fill it in. Until then links lead nowhere. */
export const appLinks: AppLinks = {
  follow: () => {},
  setOneLinkData: () => {},
};
