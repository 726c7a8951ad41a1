import { isIos } from "../../device/platform/platform";
import { position } from "../../device/position/position";
import type { Accuracy } from "../../device/position/types";
import { logger } from "../../foundation/logging/logger";

/** The phone doesn't tell the app its exact place. Only the system's settings can change that now. */
export class CreateEntryAccuracyError extends Error {
  name = "CreateEntryAccuracyError";
}

/** What users can do about it. */
export const PRECISE_LOCATION_ADVICE =
  "Precise location must be turned on before you can place an entry.\n Go to app Settings → Permissions → Location and allow access and precise location.";

const none = (): Accuracy => "none";

/** Makes sure that the app may know the exact place, as wagers need it. Asks the user once where it may not. */
export async function validateLocationAccuracy() {
  const accuracy = await position.getAccuracy().catch(none);
  if (accuracy === "full") return;
  if (isIos && accuracy === "none") {
    throw new CreateEntryAccuracyError("Can not check accuracy. Probably user not granted access.");
  }
  if ((await position.requestFullAccuracy().catch(none)) === "full") return;
  logger.warn("[Location]", "User not granted precise location.");
  throw new CreateEntryAccuracyError("Full location accuracy not granted.");
}
