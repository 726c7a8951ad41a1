import { Product } from "../../../foundation/product";
import { getLocationProof } from "../../../session/compliance/geocomplyClient";
import { GeoComplyError } from "../errors";

/**
 * Returns the proof of the user's location for a placement. Throws a `GeoComplyError` if betting isn't allowed there, and another
 * error if there is no proof.
 */
export async function getGeoToken() {
  const { encoded, decoded } = await getLocationProof(Product.Sportsbook);
  if (decoded.can_bet !== true) throw new GeoComplyError(decoded);
  return encoded;
}
