import { type RouteProp, useRoute } from "@react-navigation/native";
import { LoadingScreen } from "../../../design/screen/Screen";
import { useTranslation } from "../../../foundation/texts/texts";
import { openBankPage } from "../../../frame/links/openBankPage";
import { useLinking } from "../../../frame/links/useLinking";
import type { Routes } from "../../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../../frame/preventLeaving";
import { PaymentMethodTypes } from "../../methods/paymentMethodTypes";
import { PaymentPage } from "./PaymentPage";
import { useDeposit } from "./useDeposit";

/**
 * Pays from a bank account that the user signs in to. The deposit starts as soon as this screen opens. The bank's own page opens
 * outside the app.
 */
export default function PayByBankDepositWebView() {
  const { t } = useTranslation("wallet");
  const { selectedAmount: amount, ...payment } = useRoute<RouteProp<Routes, "PayByBankDepositWebViewModal">>().params;
  const outcome = useDeposit({ ...payment, type: PaymentMethodTypes.PaysafePayByBank, amount });
  usePreventAndroidBackNavigation(outcome?.status !== "pageReady");
  useLinking({ source: "PayByBank", onNewLink: openBankPage });

  if (outcome?.status !== "pageReady") return <LoadingScreen />;
  return <PaymentPage title={t("deposit")} url={outcome.url} notice={outcome.notice} />;
}
