import { logger } from "../../../foundation/logging/logger";
import { withoutSecrets } from "../../../foundation/logging/withoutSecrets";
import { Product } from "../../../foundation/product";
import { SignedOutError } from "../../../foundation/stores/userData";
import { type DecodedLocation, LocationProofUnavailableError } from "../../../session/compliance/geocomply";
import { getLocationProof } from "../../../session/compliance/geocomplyClient";
import { actions } from "../../../session/user/actions";
import { user } from "../../../session/user/user";
import type { GeoInformation } from "../../graphql/documents";

/** The location wasn't proved, or entries aren't allowed there. `decoded` is the service's response without secrets. */
export class UnprovedLocationError extends Error {
  name = "UnprovedLocationError";
  constructor(readonly decoded?: DecodedLocation) {
    super("The location of an entry wasn't proved");
  }
}

/** The service's code for regions where entries are allowed, though bets aren't. */
const ENTRIES_ONLY = "CJ";

async function requestProof() {
  try {
    return (await getLocationProof(Product.Pickem)).decoded;
  } catch (error) {
    // Browsers can never prove a location, and have a message of their own.
    if (error instanceof SignedOutError || error instanceof LocationProofUnavailableError) throw error;
    // After any other error, the location counts as unproved.
    return undefined;
  }
}

/** Proves the location for an entry. The token belongs in the request only, never in a log, an error or a store. */
export async function proveLocation(): Promise<GeoInformation> {
  if (!user.profile.sub) {
    logger.warn("ENTRY", "required profile data not loaded, fetching now.");
    // Reads the user's id from the access token, without a request. The proof needs it.
    actions.loadProfile();
  }
  const decoded = await requestProof();
  const { error_message, ip, gps, gsm, wifi } = decoded?.original_payload?.nodes ?? {};
  const isAllowed = decoded?.can_bet === true || ip?.region_code === ENTRIES_ONLY;
  if (!decoded?.geo_session_token || !isAllowed) {
    logger.error("ENTRY", "geocomply error", "msg:", error_message);
    throw new UnprovedLocationError(withoutSecrets(decoded));
  }
  return {
    geoToken: decoded.geo_session_token,
    ip: ip?.ipaddress ?? "",
    state: [gps, gsm, ip, wifi].map((node) => node?.region_code).find(Boolean) ?? "",
  };
}
