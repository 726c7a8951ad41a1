/** What the build says of itself. `env` comes as it was given: no name is certain to be known. */
export type BuildInfo = { env?: unknown; appVersion?: string };
