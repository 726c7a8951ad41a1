import { getBuildInfo } from "../../device/buildInfo/buildInfo";
import { isWeb } from "../../device/platform/platform";
import { DEV, ENVIRONMENTS, type Environment, PLAYGROUND, PROD, STAGING } from "./defineConfig";
import { page } from "./page";
import { setting } from "./settings";

/** The deployment that the client talks to; unset until `setupEnv` has run. */
export let ENV: Environment | undefined;

function getWebEnv(build: unknown): Environment {
  if (build === "production") return PROD;
  if (build !== "staging") return STAGING;
  const isAt = (host: string) => host !== "" && page()?.hostname.includes(host);
  if (isAt(setting("WEB_DEV_HOST")[PROD])) return DEV;
  if (isAt(setting("WEB_PLAYGROUND_HOST")[PROD])) return PLAYGROUND;
  return STAGING;
}

/** Web builds are told "production" or "staging", phones the environment's name. What is unknown counts as staging. */
export function getEnv(): Environment {
  const { env } = getBuildInfo();
  if (isWeb) return getWebEnv(env);
  const name = typeof env === "string" ? env.toUpperCase() : "";
  return ENVIRONMENTS.find((environment) => environment === name) ?? STAGING;
}

export function setupEnv() {
  ENV = getEnv();
}

export const getAppVersion = () => getBuildInfo().appVersion;
