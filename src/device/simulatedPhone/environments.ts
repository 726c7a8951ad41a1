/** What a build can name as its environment. */
export const environments = ["staging", "production", "dev", "GLI", "playground"] as const;

export type EnvironmentName = (typeof environments)[number];
