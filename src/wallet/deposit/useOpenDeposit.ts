import { useNavigation } from "@react-navigation/native";
import { useAlerts } from "../../design/sheets/useAlerts";
import type { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";
import { leaveForAccountSuspendedModal } from "../../frame/suspendedAccount";
import { getWalletForProduct } from "../../session/wallet/paymentWallet";
import type { DepositOrigin, Payment } from "../methods/payment";
import { type DepositAccess, getCurrentDepositAccess } from "./depositAccess";

/** Returns a function that tells users why they can't deposit, and returns true if it did. */
export function useExplainDepositRefusal() {
  const { showInfoSheet } = useAlerts();
  const { t } = useTranslation("wallet");
  return ({ status }: DepositAccess) => {
    if (status === "blocked") leaveForAccountSuspendedModal();
    if (status === "unavailable")
      showInfoSheet({
        title: t("deposits_unavailable"),
        description: t("unavailable_deposit"),
        buttonLabel: t("common:close"),
      });
    return status === "blocked" || status === "unavailable";
  };
}

/** Returns a function that opens the deposit screen for a product's wallet, or says why the user can't deposit. */
export function useOpenDeposit() {
  const navigation = useNavigation();
  const explainIfRefused = useExplainDepositRefusal();
  return (product: Product, origin?: DepositOrigin, selectedAmount = "") => {
    const wasRefused = explainIfRefused(getCurrentDepositAccess(product));
    // The deposit screen leads users to the verification if they need it.
    if (!wasRefused)
      navigation.navigate("DepositScreen", { ...origin, wallet: getWalletForProduct(product), selectedAmount });
  };
}

/** For code that skips the deposit screen. If the user may not deposit yet, the returned function does what `useOpenDeposit` does. */
export function useRunIfDepositAllowed({ wallet: { product }, origin, selectedAmount }: Payment) {
  const openDeposit = useOpenDeposit();
  return (open: () => void) => {
    if (getCurrentDepositAccess(product).status === "open") open();
    else openDeposit(product, origin, selectedAmount);
  };
}
