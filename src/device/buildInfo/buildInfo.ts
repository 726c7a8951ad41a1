import { findNativeModule } from "../nativeModules/nativeModules";
import type { BuildInfo } from "./types";

export function getBuildInfo(): BuildInfo {
  const module = findNativeModule<BuildInfo & { getConstants?: () => BuildInfo }>("InfoModule");
  // Where a module's constants are depends on how it was built.
  const constants = module?.getConstants?.();
  return { env: constants?.env ?? module?.env, appVersion: constants?.appVersion ?? module?.appVersion };
}
