import { nativeApplicationVersion } from "expo-application";
import { findNativeModule } from "../nativeModules/nativeModules";
import type { NativeModules } from "../nativeModules/types";
import { warnOnce } from "../warnings/warnings";
import type { BuildInfo } from "./types";

export function getBuildInfo(): BuildInfo {
  const module: Partial<NativeModules["InfoModule"] & BuildInfo> | null = findNativeModule("InfoModule");
  if (!module) {
    warnOnce(
      "InfoModule",
      "[InfoModule] This build has no such native module; reading the environment from the build's settings.",
    );
    return { env: process.env.EXPO_PUBLIC_ENVIRONMENT, appVersion: nativeApplicationVersion ?? undefined };
  }
  // Depending on its architecture, a module has its constants behind `getConstants` or as plain properties.
  const constants = module.getConstants?.();
  return { env: constants?.env ?? module.env, appVersion: constants?.appVersion ?? module.appVersion };
}
