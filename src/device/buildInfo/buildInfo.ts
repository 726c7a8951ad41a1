import { findNativeModule } from "../nativeModules/nativeModules";
import type { BuildInfo } from "./types";

export function getBuildInfo(): BuildInfo {
  const module = findNativeModule<BuildInfo>("InfoModule");
  const constants = { ...module?.getConstants?.() } as BuildInfo;
  return { env: constants.env ?? module?.env, appVersion: constants.appVersion ?? module?.appVersion };
}
