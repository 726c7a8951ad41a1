/** `env` is the environment's name as the build was given it, which may be unknown to the app. */
export type BuildInfo = { env?: unknown; appVersion?: string };
