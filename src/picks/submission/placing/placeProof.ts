import { logger } from "../../../foundation/logging/logger";
import { withoutSecrets } from "../../../foundation/logging/withoutSecrets";
import { UserLeftError } from "../../../foundation/stores/userData";
import { type DecodedLocation, NoProofHereError } from "../../../session/compliance/geocomply";
import { proveWager } from "../../../session/compliance/proveWager";
import { actions } from "../../../session/user/actions";
import { user } from "../../../session/user/user";
import type { GeoInformation } from "../../graphql/documents";

/** The place wasn't proved, or no entry may be placed there. `decoded` is what the service said of it, without secrets. */
export class UnprovedPlaceError extends Error {
  name = "UnprovedPlaceError";
  constructor(readonly decoded?: DecodedLocation) {
    super("The place of an entry wasn't proved");
  }
}

/** The region in which entries may be placed though bets may not. */
const ENTRIES_ONLY = "CJ";

async function requestProof() {
  try {
    return (await proveWager()).decoded;
  } catch (error) {
    // The client has logged why.
    if (error instanceof UserLeftError || error instanceof NoProofHereError) throw error;
  }
}

/** Proves the place for an entry. Its token belongs into the request alone: not into a log, an error or a store. */
export async function provePlace(): Promise<GeoInformation> {
  if (!user.profile.sub) {
    logger.warn("ENTRY", "required profile data not loaded, fetching now.");
    actions.loadProfile();
  }
  const decoded = await requestProof();
  const { error_message, ip, gps, gsm, wifi } = decoded?.original_payload?.nodes ?? {};
  const isAllowed = decoded?.can_bet === true || ip?.region_code === ENTRIES_ONLY;
  if (!decoded?.geo_session_token || !isAllowed) {
    logger.error("ENTRY", "geocomply error", "msg:", error_message);
    throw new UnprovedPlaceError(withoutSecrets(decoded));
  }
  return {
    geoToken: decoded.geo_session_token,
    ip: ip?.ipaddress ?? "",
    state: [gps, gsm, ip, wifi].map((node) => node?.region_code).find(Boolean) ?? "",
  };
}
