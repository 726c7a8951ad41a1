import { useCallback, useEffectEvent } from "react";
import { useAlerts } from "../../design/sheets/useAlerts";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { Product } from "../../foundation/product";
import { read, save } from "../../foundation/storage/storage";
import { useTranslation } from "../../foundation/texts/texts";
import { DID_PROMPT_BIOMETRICS_ENABLE } from "../../session/biometrics/biometrics";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useWalletStore } from "../../session/wallet/playedWallet";
import { useOpenDeposit } from "./useOpenDeposit";

const AFTER_MS = 100;

/** The invitation speaks of the game, and not of its wallet. */
const names: Record<Product, string> = { pickem: "Picks", betting: "Sportsbook", none: "" };

const promptedKey = (product: Product) => `didPromptFirstDeposit-${product}`;

/** Other offers come first, and this one comes once for each product. */
const isDue = async (product: Product) =>
  !!(await read(DID_PROMPT_BIOMETRICS_ENABLE)) && !(await read(promptedKey(product)));

/** Invites a user without cash to pay in, on a product's home. */
export function useMakeFirstDeposit() {
  const { t } = useTranslation("transactions");
  const { showInfoSheet } = useAlerts();
  const openDeposit = useOpenDeposit();
  const product = useJurisdictionStore((state) => state.product);
  const isWithoutCash = useWalletStore(
    // Until the balances have been read nobody knows.
    ({ wallet, walletLoading, balance }) => wallet !== null && !walletLoading && balance <= 0,
  );

  const invite = useEffectEvent(() =>
    showInfoSheet({
      title: t("first_deposit_modal.title"),
      description: t("first_deposit_modal.description"),
      buttonLabel: t("deposit_to_product", { product: names[product] }),
      handlePress: () => openDeposit(product, { shouldRedirectToLobby: true, disableTransition: true }),
      secondaryLabel: t("first_deposit_modal.do_it_later"),
    }),
  );
  const inviteSoon = useCallback(() => {
    if (product === Product.None || !isWithoutCash) return;
    let isInFront = true;
    const timer = setTimeout(async () => {
      if (!(await isDue(product)) || !isInFront) return;
      invite();
      void save(promptedKey(product), "true");
    }, AFTER_MS);
    return () => {
      isInFront = false;
      clearTimeout(timer);
    };
  }, [product, isWithoutCash]);
  useResumeEffect(inviteSoon);
}
