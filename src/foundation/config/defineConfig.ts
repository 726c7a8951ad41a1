export const PROD = "PRODUCTION";
export const STAGING = "STAGING";
export const DEV = "DEV";
export const GLI = "GLI";
export const PLAYGROUND = "PLAYGROUND";

export const ENVIRONMENTS = [PROD, STAGING, DEV, GLI, PLAYGROUND] as const;
export type Environment = (typeof ENVIRONMENTS)[number];

export type EnvironmentRow<Value> = Record<Environment, Value>;

/** Defaults GLI to staging's value and the playground to development's. */
export function defineConfig<Value>(
  production: Value,
  staging = production,
  development = staging,
  gli = staging,
  playground = development,
): EnvironmentRow<Value> {
  return { [PROD]: production, [STAGING]: staging, [DEV]: development, [GLI]: gli, [PLAYGROUND]: playground };
}
