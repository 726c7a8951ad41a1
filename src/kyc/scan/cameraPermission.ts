import { camera } from "../../device/camera/camera";
import { logger } from "../../foundation/logging/logger";

const ignore = (what: string) => (error: unknown) => {
  logger.warn("[Camera]: ", what, error);
  return false;
};

/** Asks at most once. What a page does without the camera is its own affair. */
export async function requestCameraPermissionIfNotGranted() {
  if (await camera.hasPermission().catch(ignore("Permission check error: "))) return;
  await camera.requestPermission().catch(ignore("Permission request error: "));
}
