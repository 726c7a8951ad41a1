import { useNavigation } from "@react-navigation/native";
import { useAlerts } from "../../design/sheets/useAlerts";
import type { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";
import { leaveForAccountSuspendedModal } from "../../frame/suspendedAccount";
import { walletOf } from "../../session/wallet/paymentWallet";
import type { DepositOrigin, Payment } from "../methods/payment";
import { type DepositAccess, judgeDepositNow } from "./depositAccess";

/** Tells users why nobody takes their money, and gives whether it had to. Who can still be verified isn't refused. */
export function useDepositRefusal() {
  const { showInfoSheet } = useAlerts();
  const { t } = useTranslation("wallet");
  return ({ is }: DepositAccess) => {
    if (is === "blocked") leaveForAccountSuspendedModal();
    if (is === "unavailable")
      showInfoSheet({
        title: t("deposits_unavailable"),
        description: t("unavailable_deposit"),
        buttonLabel: t("common:close"),
      });
    return is === "blocked" || is === "unavailable";
  };
}

/** Leads to a deposit into the product's wallet, or says why there is none. */
export function useOpenDeposit() {
  const navigation = useNavigation();
  const refuse = useDepositRefusal();
  return (product: Product, origin?: DepositOrigin, selectedAmount = "") => {
    // The screen itself leads on those who must be verified first.
    if (!refuse(judgeDepositNow(product)))
      navigation.navigate("DepositScreen", { ...origin, wallet: walletOf(product), selectedAmount });
  };
}

/** For ways that lead past the deposit screen: opens a payment for those who may pay in, and that screen for all others. */
export function useOpenPayment({ wallet: { product }, origin, selectedAmount }: Payment) {
  const openDeposit = useOpenDeposit();
  return (open: () => void) => {
    if (judgeDepositNow(product).is === "open") open();
    else openDeposit(product, origin, selectedAmount);
  };
}
