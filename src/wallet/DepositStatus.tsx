import { type RouteProp, StackActions, useNavigation, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { LoadingScreen } from "../design/screen/Screen";
import { listUnacknowledged, markAcknowledged } from "../foundation/money/outcomes";
import { read } from "../foundation/storage/storage";
import type { Routes } from "../frame/navigation/routes";
import { useCoreNavigation } from "../frame/navigation/useCoreNavigation";
import { TrustlyReturn } from "./bankVerification/TrustlyReturn";
import { TrustlyStatus, trustlyKeys } from "./bankVerification/trustlyKyc";
import { PayPalStatus } from "./deposit/depositReturn";
import { showPageOutcome } from "./deposit/payment/depositOutcomes";
import { isPaidOnPage, readDeposit } from "./deposit/payment/depositRequest";
import { closePaymentWindow } from "./deposit/payment/paymentWindow";
import { restartDeposit } from "./deposit/result/leaveDeposit";

type Return = { selectedAmount?: string; paymentProvider?: string; currentStatus?: string };

/**
 * Finds the payment that a page leads back from. Anybody can write such a link, so it ends only payments that this
 * device has started.
 */
async function findPayment({ selectedAmount, paymentProvider }: Return) {
  const open = (await listUnacknowledged("deposit")).filter((notice) => isPaidOnPage(readDeposit(notice)));
  const isMatch = ({ type, amount }: { type: string; amount: string }) =>
    type === paymentProvider && Number(amount) === Number(selectedAmount);
  return open.find((notice) => isMatch(readDeposit(notice))) ?? open[0];
}

function PaymentReturn(back: Return) {
  const { selectedAmount, paymentProvider, currentStatus = "" } = back;
  const navigation = useNavigation();
  const { openHome } = useCoreNavigation();

  const leave = () => (navigation.canGoBack() ? navigation.goBack() : openHome("lobby"));
  const redirect = useEffectEvent(async () => {
    if (currentStatus.includes(TrustlyStatus.CANCEL)) {
      const isOpen = (await read(trustlyKeys.isProcessed)) === false;
      return isOpen ? navigation.dispatch(StackActions.popTo("KycSelector")) : leave();
    }
    const notice = await findPayment(back);
    if (!notice) return leave();
    const hasEnded = currentStatus === PayPalStatus.SUCCESS || currentStatus === PayPalStatus.ERROR;
    // The user can't return to this screen.
    const leaveFor = (name: string, params: object) => navigation.dispatch(StackActions.popTo(name, params));
    if (hasEnded) return showPageOutcome(leaveFor, notice, currentStatus === PayPalStatus.SUCCESS);
    void markAcknowledged({ ...notice, shown: "missing" });
    const { amount: selectedAmount, ...payment } = readDeposit(notice);
    restartDeposit(navigation, { ...payment, selectedAmount });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another link may arrive while this one is followed
  useEffect(() => void redirect(), [selectedAmount, paymentProvider, currentStatus]);
  return <LoadingScreen />;
}

/** Providers' pages lead back here. Goes on to the screen with the outcome. */
export default function DepositStatus() {
  const { params } = useRoute<RouteProp<Routes, "DepositStatusModal">>();
  useEffect(closePaymentWindow, []);
  return params?.currentStatus?.includes(TrustlyStatus.TRANSACTION) ? <TrustlyReturn /> : <PaymentReturn {...params} />;
}
