import type { localSettings } from "../../../local-backend/settings.ts";
import { logger } from "../logging/logger";
import { defineConfig, type EnvironmentRow } from "./defineConfig";
import { backendAddress } from "./page";

/** The local back end's settings name all that a build is told. */
export type SettingName = keyof typeof localSettings;

/** A text for every environment, or up to five in the order of `defineConfig`. */
type Setting = string | string[];

let settings: Record<string, Setting> | undefined;
const rows = new Map<string, EnvironmentRow<string>>();

function readSettings(): Record<string, Setting> {
  try {
    return JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || "{}");
  } catch {
    // The parser's message would quote the settings.
    logger.error("[Config] The build's settings are not JSON");
    return {};
  }
}

function withAddress(text: string) {
  if (!text.includes("{")) return text;
  const { origin, hostname, port } = backendAddress();
  return text
    .replaceAll("{origin}", origin)
    .replaceAll("{socketOrigin}", origin.replace(/^http/, "ws"))
    .replaceAll("{hostname}", hostname)
    .replaceAll("{port}", port);
}

function readSetting(name: SettingName) {
  settings ??= readSettings();
  if (!(name in settings)) logger.warn(`[Config] The build has no setting ${name}`);
  const [production = "", ...others] = [settings[name] ?? ""].flat().map(withAddress);
  return defineConfig(production, ...others);
}

/** What the build was told under a name. A missing setting is empty in every environment, and reported once. */
export function setting(name: SettingName): EnvironmentRow<string> {
  const row = rows.get(name) ?? readSetting(name);
  rows.set(name, row);
  return row;
}

/** A setting that names several hosts, separated by commas. */
export function settingList(name: SettingName): EnvironmentRow<string[]> {
  const { PRODUCTION, STAGING, DEV, GLI, PLAYGROUND } = setting(name);
  const split = (hosts: string) => hosts.split(",").flatMap((host) => host.trim() || []);
  return defineConfig(split(PRODUCTION), split(STAGING), split(DEV), split(GLI), split(PLAYGROUND));
}
