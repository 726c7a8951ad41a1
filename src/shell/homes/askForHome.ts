import { Product } from "../../foundation/product";
import { watchUser } from "../../foundation/stores/userData";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useWalletStore } from "../../session/wallet/playedWallet";

/** Asks for what the home of the played product shows first, for whoever will most likely see it in a moment. */
export async function askForHome() {
  const isStillHere = watchUser();
  void useWalletStore.getState().actions.loadUserWallet();
  if (useJurisdictionStore.getState().product !== Product.Pickem) return;
  const { askForLobby } = await import("../../picks/lobby/askForLobby");
  if (isStillHere()) askForLobby();
}
