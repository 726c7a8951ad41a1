import { type RouteProp, useRoute } from "@react-navigation/native";
import { LoadingScreen } from "../../../design/screen/Screen";
import type { Routes } from "../../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../../frame/preventLeaving";
import { PaymentMethodTypes } from "../../methods/paymentMethodTypes";
import { useDeposit } from "./useDeposit";

/** Charges the bank account that verified the user. */
export default function TrustlyDepositScreen() {
  usePreventAndroidBackNavigation();
  const { selectedAmount: amount, ...payment } = useRoute<RouteProp<Routes, "TrustlyDepositScreen">>().params;
  useDeposit({ ...payment, type: PaymentMethodTypes.Trustly, amount });
  return <LoadingScreen />;
}
