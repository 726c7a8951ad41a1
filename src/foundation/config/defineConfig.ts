export const PROD = "PRODUCTION";
export const STAGING = "STAGING";
export const DEV = "DEV";
export const GLI = "GLI";
export const PLAYGROUND = "PLAYGROUND";

export const ENVIRONMENTS = [PROD, STAGING, DEV, GLI, PLAYGROUND] as const;
export type Environment = (typeof ENVIRONMENTS)[number];

/** One value for each deployment of the back ends. */
export type EnvironmentRow<Value> = Record<Environment, Value>;

/** Fills what a row leaves out: GLI follows staging, the playground follows development. */
export function defineConfig<Value>(
  production: Value,
  staging = production,
  development = staging,
  gli = staging,
  playground = development,
): EnvironmentRow<Value> {
  return { [PROD]: production, [STAGING]: staging, [DEV]: development, [GLI]: gli, [PLAYGROUND]: playground };
}
