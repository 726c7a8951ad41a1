import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { LoadingScreen } from "../../../design/screen/LoadingScreen";
import { useTranslation } from "../../../foundation/texts/texts";
import type { Routes } from "../../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../../frame/usePreventAndroidBackNavigation";
import { productNames } from "../../../session/state/activeProduct";
import { PaymentMethodTypes } from "../../methods/paymentMethodTypes";
import { showDepositResult, useDeposit } from "./useDeposit";

/** Charges the bank account that the user was verified with. */
export default function TrustlyDepositScreen() {
  usePreventAndroidBackNavigation();
  const { t } = useTranslation("kyc");
  const navigation = useNavigation();
  const { selectedAmount: amount, ...method } = useRoute<RouteProp<Routes, "TrustlyDepositScreen">>().params;
  const request = { type: PaymentMethodTypes.Trustly, amount, ...method };
  useDeposit(request, (outcome) =>
    showDepositResult(navigation, outcome, request, {
      title: t("trustly_subsequent_deposit_success_title"),
      description: t("trustly_subsequent_deposit_success_description", {
        amount,
        product: productNames[request.wallet.product],
      }),
    }),
  );
  return <LoadingScreen />;
}
