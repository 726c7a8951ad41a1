import { Product } from "../../foundation/product";
import { clearWithUser } from "../../foundation/stores/userData";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { Client } from "./client/Client";

const clients = new Map<string, Client>();
let active: Client | undefined;

function shutdownAll() {
  for (const client of clients.values()) void client.shutdown();
}
clearWithUser(shutdownAll);
// Nobody may have asked for a proof in the other state, and back here the old one would still pass.
useJurisdictionStore.subscribe(({ jurisdiction }, before) => {
  if (jurisdiction !== before.jurisdiction) shutdownAll();
});

/**
 * The client that proves where wagers are placed: that of the played product and the current state, unless told
 * otherwise. Fails without them. Only one is active; the one before it is shut down.
 */
export function getGeocomplyClient(target?: { product: Product; jurisdiction?: string }) {
  const { product, jurisdiction } = target ?? useJurisdictionStore.getState();
  if (product === Product.None || !jurisdiction)
    throw new Error("Can not request a geocomply client without an active product and jurisdiction!");

  const name = `${product}-${jurisdiction}`;
  const client = clients.get(name) ?? new Client(product, jurisdiction);
  clients.set(name, client);
  if (active !== client) void active?.shutdown();
  active = client;
  return client;
}
