import { getBuildInfo } from "../../device/buildInfo/buildInfo";
import { isAndroid, isIos, isMobileBrowser, isWeb } from "../../device/platform/platform";
import { logger } from "../logging/logger";
import { DEV, ENVIRONMENTS, type Environment, type EnvironmentRow, PLAYGROUND, PROD, STAGING } from "./defineConfig";
import { getPageLocation, setting } from "./settings";

/** The environment that the client uses. Undefined until `setupEnv` has run. */
export let ENV: Environment | undefined;

function getWebEnv(build: unknown): Environment {
  if (build === "production") return PROD;
  if (build !== "staging") return STAGING;
  const isAt = (host: string) => host !== "" && getPageLocation()?.hostname.includes(host);
  if (isAt(setting("WEB_DEV_HOST")[PROD])) return DEV;
  if (isAt(setting("WEB_PLAYGROUND_HOST")[PROD])) return PLAYGROUND;
  return STAGING;
}

/** Web builds are built for "production" or "staging", phone builds for any environment. Unknown names mean staging. */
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

export type Channel = "IOS" | "ANDROID" | "OTHER" | "MOBILE_WEB" | "WEB";

/** Returns the services' name for this kind of client. */
export function getChannel(): Channel {
  if (isIos) return "IOS";
  if (isAndroid) return "ANDROID";
  if (!isWeb) return "OTHER";
  return isMobileBrowser() ? "MOBILE_WEB" : "WEB";
}

/** For each key of a table, a function that returns its values for all environments. */
type Rows<Table> = { [Key in keyof Table]: (key: Key) => EnvironmentRow<unknown> };
/** For each key, the value for the current environment. */
type Values<Table extends Rows<Table>> = { readonly [Key in keyof Table]: ReturnType<Table[Key]>[typeof PROD] };

/** Creates a table whose values are looked up at each read, because the environment isn't known yet while modules load. */
export function createTable<Table extends Rows<Table>>(name: string, rows: Table) {
  const table = {} as Values<Table>;
  for (const key in rows) {
    Object.defineProperty(table, key, {
      configurable: true,
      enumerable: true,
      get() {
        if (!ENV) logger.warn(`Calling ${name}.${key} before setEnv()! Fallback to PROD value !`);
        const valueByEnvironment = rows[key](key);
        return valueByEnvironment[ENV ?? PROD];
      },
    });
  }
  return table;
}
