import { sleep } from "../../../foundation/effects/scheduling";
import { logger } from "../../../foundation/logging/logger";
import type { Session } from "../../../foundation/user";
import { endSession } from "./identityServer";

const firstPause = 1000;
const longestPause = 60_000;

/** Tells the identity server of a sign-out, again and again until it can be reached. Only this holds the tokens still. */
export async function endAtServer(session: Session | null) {
  for (let pause = firstPause; ; pause = Math.min(2 * pause, longestPause)) {
    try {
      return await endSession(session);
    } catch (error) {
      logger.error("[User]", "User Session: Logout", error);
    }
    await sleep(pause);
  }
}
