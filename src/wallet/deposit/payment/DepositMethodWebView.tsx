import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { useMutation } from "@tanstack/react-query";
import { LoadingScreen } from "../../../design/screen/LoadingScreen";
import { RejectionSchema } from "../../../foundation/answers/payments";
import { logger } from "../../../foundation/logging/logger";
import { markAcknowledged } from "../../../foundation/money/outcomes";
import { path } from "../../../foundation/rest/fields";
import { morvane } from "../../../foundation/rest/morvane";
import { useTranslation } from "../../../foundation/texts/texts";
import type { Routes } from "../../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../../frame/usePreventAndroidBackNavigation";
import { PAYMENT_METHOD_NAME } from "../../methods/paymentMethods";
import { PayPalStatus } from "../depositReturn";
import { PaymentPage } from "./PaymentPage";
import { useDeposit } from "./useDeposit";

async function rejectDeposit(user_wallet_id: string) {
  const answer = await morvane
    .post(path`/auth/wallet/reject-deposit`, RejectionSchema, { json: { user_wallet_id } })
    .catch((error) => error);
  if (answer?.success !== true) logger.warn("[Reject Deposit]", "Error rejecting deposit", answer);
}

/** Gives up a deposit whose page the user has left. Nobody waits for the answer. */
export const useRejectDeposit = () => useMutation({ mutationKey: ["reject-deposit"], mutationFn: rejectDeposit });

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
  const { address, userWalletId, notice } = outcome;
  const giveUp = () => {
    if (userWalletId) reject(userWalletId);
    // The provider may have been faster.
    void markAcknowledged({ ...notice, shown: "missing" });
  };
  return (
    <PaymentPage
      title={t("deposit_with_payment_name", { paymentMethodTypeName: PAYMENT_METHOD_NAME[type] ?? "" })}
      address={address}
      notice={notice}
      onAddress={(url) => url.includes(PayPalStatus.DEFAULT) && giveUp()}
      onClose={() => {
        giveUp();
        goBack();
      }}
    />
  );
}
