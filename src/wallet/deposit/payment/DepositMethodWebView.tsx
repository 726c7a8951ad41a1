import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { LoadingScreen } from "../../../design/screen/LoadingScreen";
import { useTranslation } from "../../../foundation/texts/texts";
import type { Routes } from "../../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../../frame/usePreventAndroidBackNavigation";
import { PAYMENT_METHOD_NAME } from "../../methods/paymentMethods";
import { PayPalStatus } from "../depositReturn";
import { PaymentPage } from "./PaymentPage";
import { useDeposit } from "./useDeposit";
import { useRejectDeposit } from "./useRejectDeposit";

/** Pays by PayPal, or with a saved card or bank account. Who leaves the provider's page gives the deposit up. */
export default function DepositMethodWebView() {
  usePreventAndroidBackNavigation();
  const { t } = useTranslation("transactions");
  const { goBack } = useNavigation();
  const { mutate: reject } = useRejectDeposit();
  const {
    selectedAmount,
    selectedPaymentMethodType: type,
    ...method
  } = useRoute<RouteProp<Routes, "DepositMethodWebViewModal">>().params;
  const outcome = useDeposit({ type, amount: selectedAmount, ...method });

  if (outcome?.is !== "page") return <LoadingScreen />;
  const { address, userWalletId, hear } = outcome;
  const giveUp = () => {
    if (userWalletId) reject(userWalletId);
    // The provider may have been faster.
    hear("missing");
  };
  return (
    <PaymentPage
      title={t("deposit_with_payment_name", { paymentMethodTypeName: PAYMENT_METHOD_NAME[type] ?? "" })}
      address={address}
      wish={outcome.wish}
      onAddress={(url) => url.includes(PayPalStatus.DEFAULT) && giveUp()}
      onClose={() => {
        giveUp();
        goBack();
      }}
    />
  );
}
