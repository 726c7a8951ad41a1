import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { LoadingScreen } from "../../../design/screen/Screen";
import { isWeb } from "../../../device/platform/platform";
import { closeScreen } from "../../../frame/navigation/replaceScreen";
import type { Routes } from "../../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../../frame/preventLeaving";
import { PaymentMethodTypes } from "../../methods/paymentMethodTypes";
import { openPaymentWindow } from "./paymentWindow";
import { showDepositResult, useDeposit } from "./useDeposit";

/** Pays by bank transfer. The bank's page covers the app, and returns by a link. */
export default function MazoomaDepositWebView() {
  usePreventAndroidBackNavigation();
  const navigation = useNavigation();
  const { selectedAmount, ...payment } = useRoute<RouteProp<Routes, "MazoomaDepositWebViewModal">>().params;
  const request = { type: PaymentMethodTypes.PaysafeMazooma, amount: selectedAmount, ...payment };
  useDeposit(request, (outcome) => {
    if (outcome.status !== "pageReady") return showDepositResult(navigation, outcome, request);
    openPaymentWindow(outcome.url);
    // In a browser, the bank's page has replaced the app by now.
    if (!isWeb) closeScreen(navigation);
  });
  return <LoadingScreen />;
}
