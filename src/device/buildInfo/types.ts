export type BuildInfo = {
  /** The environment's name from the build settings. The app may not know it. */
  env?: unknown;
  appVersion?: string;
};
