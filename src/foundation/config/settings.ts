import { logger } from "../logging/logger";
import { defineConfig, type EnvironmentRow } from "./defineConfig";
import type { SettingName } from "./settingTable";

/**
 * One value for all environments, or a list of values for production, staging, development, GLI and the playground, in this order.
 * `defineConfig` fills in missing ones.
 */
type Setting = string | string[];

let settings: Record<string, Setting> | undefined;
const cachedRows = new Map<string, EnvironmentRow<string>>();

function readSettings(): Record<string, Setting> {
  try {
    return JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || "{}");
  } catch {
    // The parser's message would quote the settings.
    logger.error("[Config] The build's settings are not JSON");
    return {};
  }
}

/** The page's location, or null on phones. Phones may have a global `location`, too, but it isn't a page's. */
export const getPageLocation = () => (typeof document === "undefined" ? null : globalThis.location);

/** Replaces placeholders like "{origin}" with parts of the page's URL, or on phones of `EXPO_PUBLIC_BACKEND`. */
function withAddress(text: string) {
  if (!text.includes("{")) return text;
  const { origin, hostname, port } =
    getPageLocation() ?? new URL(process.env.EXPO_PUBLIC_BACKEND || "http://localhost");
  return text
    .replaceAll("{origin}", origin)
    .replaceAll("{socketOrigin}", origin.replace(/^http/, "ws"))
    .replaceAll("{hostname}", hostname)
    .replaceAll("{port}", port);
}

function readSetting(name: SettingName) {
  settings ??= readSettings();
  if (!(name in settings)) logger.warn(`[Config] The build has no setting ${name}`);
  const values = [settings[name] ?? ""].flat().map(withAddress);
  const [production = "", ...otherEnvironments] = values;
  return defineConfig(production, ...otherEnvironments);
}

/** Returns the build's setting. A missing one is empty in every environment, and logged once. */
export function setting(name: SettingName): EnvironmentRow<string> {
  const row = cachedRows.get(name) ?? readSetting(name);
  cachedRows.set(name, row);
  return row;
}

/** Returns a setting that lists hosts, separated by commas. */
export function settingList(name: SettingName): EnvironmentRow<string[]> {
  const { PRODUCTION, STAGING, DEV, GLI, PLAYGROUND } = setting(name);
  const split = (hosts: string) =>
    hosts
      .split(",")
      .map((host) => host.trim())
      .filter((host) => host !== "");
  return defineConfig(split(PRODUCTION), split(STAGING), split(DEV), split(GLI), split(PLAYGROUND));
}
