import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { LoadingScreen } from "../../../design/screen/Screen";
import { replaceScreen } from "../../../frame/navigation/replaceScreen";
import type { Routes } from "../../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../../frame/preventLeaving";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { withoutMethod } from "../../methods/payment";
import { PaymentMethodTypes } from "../../methods/paymentMethodTypes";
import { getAvailableDepositSalvageOptions } from "../result/salvageOptions";
import { showDepositResult, useDeposit } from "./useDeposit";

/** Codes of banks that don't allow gambling with this card. Other payment methods may work. */
const gamblingForbiddenCodes: unknown[] = [
  "paysafe_error_4002",
  "paysafe_error_3013",
  "paysafe_error_3023",
  "paysafe_error_3024",
];

/** Pays with a new card's token, or with a saved card that has been renewed. */
export default function VerifyingDebitDeposit() {
  usePreventAndroidBackNavigation();
  const navigation = useNavigation();
  const { selectedAmount, canUse3ds, ...payment } = useRoute<RouteProp<Routes, "VerifyingDebitDeposit">>().params;
  const type = canUse3ds ? PaymentMethodTypes.Paysafe3ds : PaymentMethodTypes.Paysafe;
  const request = { ...payment, type, amount: selectedAmount };

  useDeposit(request, (outcome) => {
    const options = useJurisdictionStore.getState().jurisdictionSettings?.globalSettings?.depositSalvageOptions ?? {};
    const hasOtherMethods = Object.keys(getAvailableDepositSalvageOptions(options)).length > 0;
    const isGamblingForbidden = outcome.status === "failed" && gamblingForbiddenCodes.includes(outcome.bankCode);
    if (!isGamblingForbidden || !hasOtherMethods) return showDepositResult(navigation, outcome, request);
    const paymentParams = withoutMethod({ ...payment, selectedAmount });
    const notices = outcome.notice && [outcome.notice];
    replaceScreen(navigation, "DepositSalvage", { options, paymentParams, notices });
  });
  return <LoadingScreen />;
}
