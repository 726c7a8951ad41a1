import { Product } from "../../foundation/product";
import { clearOnSignOut } from "../../foundation/stores/userData";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { Client } from "./client/Client";
import { geocomply, requireProofModule } from "./geocomply";

const clients = new Map<string, Client>();
let activeClient: Client | undefined;

function shutdownAll() {
  for (const client of clients.values()) void client.shutdown();
}
clearOnSignOut(shutdownAll);
// Otherwise the old proof would still be accepted when the user returns to the state.
useJurisdictionStore.subscribe(({ jurisdiction }, before) => {
  if (jurisdiction !== before.jurisdiction) shutdownAll();
});

/**
 * Returns the client for location proofs, by default for the product being played and the current state. Fails without
 * them. Only one client is active; the previous one is shut down.
 */
export function getGeocomplyClient(target?: { product: Product; jurisdiction?: string }) {
  const { product, jurisdiction } = target ?? useJurisdictionStore.getState();
  if (product === Product.None || !jurisdiction)
    throw new Error("Can not request a geocomply client without an active product and jurisdiction!");

  const name = `${product}-${jurisdiction}`;
  // A client that was shut down can be used again.
  const client = clients.get(name) ?? new Client(product, jurisdiction);
  clients.set(name, client);
  if (activeClient !== client) void activeClient?.shutdown();
  activeClient = client;
  return client;
}

/**
 * Returns the location proof that is sent with every wager of this product. A cached one is reused while it is valid. Fails
 * with a `LocationProofUnavailableError` where no location can be proved.
 */
export async function getLocationProof(product: Product) {
  requireProofModule();
  const { jurisdiction, actions } = useJurisdictionStore.getState();
  const client = getGeocomplyClient({ product, jurisdiction });
  Object.assign(client.configs, { reason_code: geocomply().ReasonCode.PRE_WAGER, reason: "PRE_WAGER" });
  const proof = await client.request({ readCache: true, decode: true });
  const provedState = proof.decoded.original_payload?.nodes?.gps?.region_code;
  // After a short way over the border, the next start would otherwise reuse the state of the last position.
  if (provedState && provedState !== jurisdiction) actions.clearGpsData();
  return proof;
}
