import type { Product } from "../../foundation/product";
import { productFlag } from "../../session/state/flagsAndTexts";
import { getProductType } from "../../session/state/getProductType";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useActiveWalletStore } from "../../session/wallet/activeWallet";

type Move =
  | { outcome: "unanswered" }
  | { outcome: "ineligible" }
  | { outcome: "moved"; product: Product; needsOtherHome: boolean };

const hasNativeSportsbook = productFlag("native_sportsbook_enabled");

/** Moves to a state that the user names. Where nothing may be played there, everything is as it was before. */
export async function moveToState(state: string): Promise<Move> {
  const before = useJurisdictionStore.getState();
  const settings = await before.actions.setJurisdictionAndUpdateSettings(state, "manual");
  if (!settings) return { outcome: "unanswered" };

  // The next money screen picks the wallet that belongs here.
  useActiveWalletStore.getState().resetActiveWallet();
  const product = getProductType(settings.productType);
  if (product !== "none") {
    const isSameHome =
      product === before.product &&
      hasNativeSportsbook(before) === hasNativeSportsbook({ jurisdictionSettings: settings });
    return { outcome: "moved", product, needsOtherHome: !isSameHome };
  }
  const { jurisdiction, jurisdictionSource, jurisdictionSettings, products } = before;
  useJurisdictionStore.setState({
    jurisdiction,
    jurisdictionSource,
    jurisdictionSettings,
    products,
    product: before.product,
  });
  void before.actions.refetchAndUpdateSettings();
  return { outcome: "ineligible" };
}
