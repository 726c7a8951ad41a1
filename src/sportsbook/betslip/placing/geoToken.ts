import { proveWager } from "../../../session/compliance/geocomplyClient";
import { GeoComplyError } from "../errors";

/** The proof of the place that a placement carries. Fails with a `GeoComplyError` where nothing may be wagered, and where nothing can prove it. */
export async function getGeoToken() {
  const { encoded, decoded } = await proveWager();
  if (decoded && decoded.can_bet !== true) throw new GeoComplyError(decoded);
  return encoded;
}
