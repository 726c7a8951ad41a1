import { getBuildInfo } from "../../device/buildInfo/buildInfo";
import { isAndroid, isIos, isMobileBrowser, isWeb } from "../../device/platform/platform";
import { logger } from "../logging/logger";
import { DEV, ENVIRONMENTS, type Environment, type EnvironmentRow, PLAYGROUND, PROD, STAGING } from "./defineConfig";
import { getPageLocation, settingList } from "./settings";
import type { SettingName } from "./settingTable";

/** Undefined until `setupEnv` has run. */
export let ENV: Environment | undefined;

function getWebEnv(build: unknown): Environment {
  if (build === "production") return PROD;
  // Only staging builds also run on the dev and playground hosts, and take their environment from the host.
  if (build !== "staging") return STAGING;
  // The host settings have the same value for all environments.
  const isAt = (hostSetting: SettingName) =>
    settingList(hostSetting)[PROD].some((host) => getPageLocation()?.hostname.includes(host));
  if (isAt("WEB_DEV_HOST")) return DEV;
  if (isAt("WEB_PLAYGROUND_HOST")) return PLAYGROUND;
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

/**
 * For each key of a table, a function that returns its values for all environments. It gets the key, so that `{ FEED_URL: setting }`
 * reads the setting FEED_URL.
 */
type RowGetters<Table> = { [Key in keyof Table]: (key: Key) => EnvironmentRow<unknown> };
/** The finished table: for each key, the value for the current environment. */
type Values<Table extends RowGetters<Table>> = { readonly [Key in keyof Table]: ReturnType<Table[Key]>[Environment] };

/**
 * Creates a table whose values are looked up at each read, because some modules load before the environment is known:
 *
 *     const URLS = createTable("URLS", {
 *       PAYSAFE_ENV: () => defineConfig("LIVE", "TEST"), // `URLS.PAYSAFE_ENV` is "LIVE" in production, and "TEST" elsewhere
 *       FEED_URL: setting, // `setting("FEED_URL")` returns the values
 *     });
 */
export function createTable<Table extends RowGetters<Table>>(name: string, rowGetters: Table) {
  const table = {} as Values<Table>;
  for (const key in rowGetters) {
    Object.defineProperty(table, key, {
      configurable: true,
      enumerable: true,
      get() {
        if (!ENV) logger.warn(`Calling ${name}.${key} before setEnv()! Fallback to PROD value !`);
        const valueByEnvironment = rowGetters[key](key);
        return valueByEnvironment[ENV ?? PROD];
      },
    });
  }
  return table;
}
