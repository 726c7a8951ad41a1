import { type RouteProp, StackActions, useNavigation, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { LoadingScreen } from "../../design/screen/LoadingScreen";
import type { RouteName, Routes } from "../../frame/navigation/routes";
import { openDepositAfresh } from "../deposit/openDepositAfresh";
import { PayPalStatus } from "../depositReturn";
import { TrustlyStatus } from "../trustlyKyc";
import { closePaymentWindow, returnToPaidWallet } from "./paymentWindow";
import { TrustlyReturn } from "./TrustlyReturn";

function PaymentReturn({ selectedAmount = "", paymentProvider = "", currentStatus = "" }) {
  const navigation = useNavigation();
  const leadOn = useEffectEvent(async () => {
    await returnToPaidWallet();
    // A link that is opened twice finds its result already open. Otherwise nobody comes back to this screen.
    const leaveFor = <Name extends RouteName>(name: Name, params?: Routes[Name]) =>
      navigation.dispatch(StackActions.popTo(name, params));
    const payment = { selectedAmount, paymentProvider };
    if (currentStatus === PayPalStatus.SUCCESS) leaveFor("SuccessfulDepositModal", payment);
    else if (currentStatus === PayPalStatus.ERROR) leaveFor("FailedDepositModal", payment);
    else if (currentStatus.includes(TrustlyStatus.CANCEL)) leaveFor("KycSelector");
    else openDepositAfresh(navigation, selectedAmount);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another link may arrive while this one is followed
  useEffect(() => void leadOn(), [selectedAmount, paymentProvider, currentStatus]);
  return <LoadingScreen />;
}

/** Where providers' pages lead back to: goes on to the outcome. */
export default function DepositStatus() {
  const { params } = useRoute<RouteProp<Routes, "DepositStatusModal">>();
  useEffect(closePaymentWindow, []);
  return params?.currentStatus?.includes(TrustlyStatus.TRANSACTION) ? (
    <TrustlyReturn selectedAmount={params.selectedAmount ?? ""} />
  ) : (
    <PaymentReturn {...params} />
  );
}
