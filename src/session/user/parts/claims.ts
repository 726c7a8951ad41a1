import { jwtDecode } from "jwt-decode";
import { logger } from "../../../foundation/logging/logger";
import type { Profile, Session } from "../../../foundation/user";

/** What the access token says of its user; nothing when it can't be read. */
export function readClaims({ access_token }: Session): Profile {
  try {
    return jwtDecode<Profile>(access_token ?? "");
  } catch (error) {
    logger.error("[User]", "loadProfile", error);
    return {};
  }
}
