import { useDepositMatch } from "../../../promotions/depositMatch";
import { appFlag } from "../../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import type { PaymentWallet } from "../../../session/wallet/paymentWallet";
import { useFirstDepositOffer } from "../firstDepositOffer";

/** What the deposit will bring on top: the offer for the first one, or else a match. */
export function useDepositBanner(wallet: PaymentWallet, promoSlug?: string) {
  const firstOffer = useFirstDepositOffer(wallet);
  const areMatchesOn = useJurisdictionStore(appFlag("bonus_engine_v2_enabled"));
  const { promotionToActivate } = useDepositMatch(wallet.product, promoSlug, areMatchesOn && firstOffer === undefined);
  return firstOffer ?? promotionToActivate?.deposit_page_banner_text ?? "";
}
