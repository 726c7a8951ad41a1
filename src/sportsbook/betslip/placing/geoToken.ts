import { demandProofModule, geocomply } from "../../../session/compliance/geocomply";
import { getGeocomplyClient } from "../../../session/compliance/geocomplyClient";
import { GeoComplyError } from "../errors";

/** The proof of the place that a placement carries. Fails with a `GeoComplyError` where nothing may be wagered, and where nothing can prove it. */
export async function getGeoToken() {
  demandProofModule();
  const client = getGeocomplyClient();
  Object.assign(client.configs, { reason_code: geocomply().ReasonCode.PRE_WAGER, reason: "PRE_WAGER" });
  const { encoded, decoded } = await client.request({ readCache: true, decode: true });
  if (decoded && decoded.can_bet !== true) throw new GeoComplyError(decoded);
  return encoded;
}
