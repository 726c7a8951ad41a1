import { isIos } from "../../device/platform/platform";
import { position } from "../../device/position/position";
import type { Accuracy } from "../../device/position/types";
import { logger } from "../../foundation/logging/logger";

export class CreateEntryAccuracyError extends Error {
  name = "CreateEntryAccuracyError";
}

export const PRECISE_LOCATION_ADVICE =
  "Precise location must be turned on before you can place an entry.\n Go to app Settings → Permissions → Location and allow access and precise location.";

const toNone = (): Accuracy => "none";

/** Fails unless the app gets the exact location, which wagers need. The user may be asked for it. */
export async function validateLocationAccuracy() {
  const accuracy = await position.getAccuracy().catch(toNone);
  if (accuracy === "full") return;
  // A missing permission is an error on iOS. On Android, the request below asks for it, too.
  if (isIos && accuracy === "none") {
    throw new CreateEntryAccuracyError("Can not check accuracy. Probably user not granted access.");
  }
  if ((await position.requestFullAccuracy().catch(toNone)) === "full") return;
  logger.warn("[Location]", "User not granted precise location.");
  throw new CreateEntryAccuracyError("Full location accuracy not granted.");
}
