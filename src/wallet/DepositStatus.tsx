import { type RouteProp, StackActions, useNavigation, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { LoadingScreen } from "../design/screen/Screen";
import { listUnacknowledged } from "../foundation/money/outcomes";
import type { OutcomeNotice } from "../foundation/money/types";
import { closeScreen } from "../frame/navigation/replaceScreen";
import type { Routes } from "../frame/navigation/routes";
import { useCoreNavigation } from "../frame/navigation/useCoreNavigation";
import { waitForFocus } from "../frame/navigation/waitForFocus";
import { TrustlyReturn } from "./bankVerification/TrustlyReturn";
import { isVerificationPending, TrustlyStatus } from "./bankVerification/trustlyKyc";
import { PayPalStatus } from "./deposit/depositReturn";
import { markAsAbandoned, showPageOutcome } from "./deposit/payment/depositOutcomes";
import { isPaidOnProvidersPage, restoreDepositRequest } from "./deposit/payment/depositRequest";
import { restartDeposit } from "./deposit/result/leaveDeposit";

type ReturnParams = { selectedAmount?: string; paymentProvider?: string; currentStatus?: string };

/**
 * Finds the payment of the provider's page that the user returns from. Anybody can create such a link, so only payments
 * that this device has started count.
 */
async function findPayment({ selectedAmount, paymentProvider }: ReturnParams) {
  const pendingDeposits = (await listUnacknowledged("deposit")).filter((notice) =>
    isPaidOnProvidersPage(restoreDepositRequest(notice)),
  );
  const isMatch = (notice: OutcomeNotice) => {
    const { type, amount } = restoreDepositRequest(notice);
    return type === paymentProvider && Number(amount) === Number(selectedAmount);
  };
  // A link that names none of them most likely belongs to the newest. It only decides which outcome the user sees now: no money moves.
  const [newest] = pendingDeposits;
  return pendingDeposits.find(isMatch) ?? newest;
}

function PaymentReturn(params: ReturnParams) {
  const { selectedAmount, paymentProvider, currentStatus = "" } = params;
  const navigation = useNavigation();
  const { openHome } = useCoreNavigation();

  const leave = () => (navigation.canGoBack() ? closeScreen(navigation) : openHome("lobby"));
  const redirect = useEffectEvent(async () => {
    if (currentStatus.includes(TrustlyStatus.CANCEL)) {
      const hasCancelledVerification = await isVerificationPending();
      return hasCancelledVerification ? navigation.dispatch(StackActions.popTo("KycSelector")) : leave();
    }
    const notice = await findPayment(params);
    if (!notice) return leave();
    const hasPaid = currentStatus === PayPalStatus.SUCCESS;
    const hasFailed = currentStatus === PayPalStatus.ERROR;
    // The outcome replaces this screen, so that the user can't return to it. If a link has covered this screen, the outcome waits.
    const openOutcome = (name: string, params: object) =>
      void waitForFocus(navigation).then(() => navigation.dispatch(StackActions.popTo(name, params)));
    if (hasPaid || hasFailed) {
      if (!(await showPageOutcome(openOutcome, notice, hasPaid))) leave();
      return;
    }
    // The user has left the page, and may pay in another way.
    void markAsAbandoned(notice);
    const { amount: selectedAmount, ...payment } = restoreDepositRequest(notice);
    restartDeposit(navigation, { ...payment, selectedAmount });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another link may arrive while this one is being handled
  useEffect(() => void redirect(), [selectedAmount, paymentProvider, currentStatus]);
  return <LoadingScreen />;
}

/** Opened by the link that providers' pages return by. Shows the outcome of the payment. */
export default function DepositStatus() {
  const { params } = useRoute<RouteProp<Routes, "DepositStatusModal">>();
  return params?.currentStatus?.includes(TrustlyStatus.TRANSACTION) ? <TrustlyReturn /> : <PaymentReturn {...params} />;
}
