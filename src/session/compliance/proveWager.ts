import { demandProofModule, geocomply } from "./geocomply";
import { getGeocomplyClient } from "./geocomplyClient";

/**
 * The proof of the place that every wager carries. One that is still valid serves again. Fails with a `NoProofHereError`
 * where nothing can prove a place.
 */
export async function proveWager() {
  demandProofModule();
  const client = getGeocomplyClient();
  Object.assign(client.configs, { reason_code: geocomply().ReasonCode.PRE_WAGER, reason: "PRE_WAGER" });
  return client.request({ readCache: true, decode: true });
}
