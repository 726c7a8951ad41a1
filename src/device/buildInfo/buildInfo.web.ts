import { expo } from "../../../app.json";
import type { BuildInfo } from "./types";

export const getBuildInfo = (): BuildInfo => ({
  env: process.env.EXPO_PUBLIC_ENVIRONMENT,
  appVersion: expo.version,
});
