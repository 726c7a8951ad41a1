import { useCallback, useEffectEvent } from "react";
import { useAlerts } from "../../design/sheets/useAlerts";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { Product } from "../../foundation/product";
import { read, save } from "../../foundation/storage/storage";
import { useTranslation } from "../../foundation/texts/texts";
import { DID_PROMPT_BIOMETRICS_ENABLE } from "../../session/biometrics/biometrics";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useWalletStore } from "../../session/wallet/walletStore";
import { useOpenDeposit } from "./useOpenDeposit";

/** In ms. */
const INVITATION_DELAY = 100;

/** The invitation says "Picks", although the wallet is called "Fantasy". */
const gameNames: Record<Product, string> = { pickem: "Picks", betting: "Sportsbook", none: "" };

const promptedKey = (product: Product) => `didPromptFirstDeposit-${product}`;

/** The invitation waits until the user has been asked about biometrics, and is shown once for each product. */
const shouldInvite = async (product: Product) =>
  !!(await read(DID_PROMPT_BIOMETRICS_ENABLE)) && !(await read(promptedKey(product)));

/** Call it when the user has deposited. The balance may stay empty for some minutes, but they need no invitation any more. */
export const skipInvitation = (product: Product) => save(promptedKey(product), "true");

/** Invites users without cash to make a first deposit, where deposits are open. For a product's home screen. */
export function useMakeFirstDeposit() {
  const { t } = useTranslation("transactions");
  const { showInfoSheet } = useAlerts();
  const openDeposit = useOpenDeposit();
  const product = useJurisdictionStore((state) => state.product);
  const isDepositOn = useJurisdictionStore(productFlag("deposit_enabled"));
  const isWithoutCash = useWalletStore(
    // Unknown balances don't count as empty.
    ({ wallet, walletLoading, balance }) => wallet !== null && !walletLoading && balance <= 0,
  );

  const invite = useEffectEvent(() =>
    showInfoSheet({
      title: t("first_deposit_modal.title"),
      description: t("first_deposit_modal.description"),
      buttonLabel: t("deposit_to_product", { product: gameNames[product] }),
      handlePress: () => openDeposit(product, { shouldRedirectToLobby: true, disableTransition: true }),
      secondaryLabel: t("first_deposit_modal.do_it_later"),
    }),
  );
  const inviteSoon = useCallback(() => {
    if (product === Product.None || !isDepositOn || !isWithoutCash) return;
    let isCurrent = true;
    const timer = setTimeout(async () => {
      if (!(await shouldInvite(product)) || !isCurrent) return;
      invite();
      void skipInvitation(product);
    }, INVITATION_DELAY);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [product, isDepositOn, isWithoutCash]);
  useResumeEffect(inviteSoon);
}
