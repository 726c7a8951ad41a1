import { useNavigation } from "@react-navigation/native";
import { homeOf, type Navigation, navigateHome, resetToRouteAbove } from "../../../frame/navigation/homeNavigation";
import { navigationRef } from "../../../frame/navigation/navigationRef";
import { useBetslipNavigation } from "../../../frame/navigation/useBetslipNavigation";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import type { Payment } from "../../methods/payment";

type PreviousDeposit = Pick<Payment, "wallet" | "origin" | "selectedAmount">;

const paramsOf = ({ wallet, origin, selectedAmount }: PreviousDeposit) => ({ ...origin, wallet, selectedAmount });

/** Closes all screens, and opens the deposit screen above the account to make the same deposit in another way. */
export const restartDeposit = (navigation: Navigation, payment: PreviousDeposit) =>
  resetToRouteAbove(
    navigation,
    homeOf(useJurisdictionStore.getState().product, "account"),
    "DepositScreen",
    paramsOf(payment),
  );

/** Goes back to the open deposit screen, or opens a new one. */
export function returnToDeposit(navigation: Navigation, payment: PreviousDeposit) {
  const isOpen = navigationRef.getRootState()?.routes.some(({ name }) => name === "DepositScreen");
  if (isOpen) navigation.navigate("DepositScreen", paramsOf(payment));
  else restartDeposit(navigation, payment);
}

/** Returns a function that leads back to the slip that needed the deposit, else to the account. */
export function useLeaveDeposit() {
  const navigation = useNavigation();
  const slips = useBetslipNavigation();
  return () => {
    const open = navigation.getState()?.routes.map(({ name }) => name) ?? [];
    if (open.includes("EntryInputAmount")) slips.resetToEntryInputAmount();
    else if (open.includes("QuickAmountSheetScreen")) slips.resetToQuickAmountSheetScreen();
    else if (open.includes("FantasyPickSlip")) slips.resetToFantasyPickSlip();
    else if (open.includes("BetSlipModal")) slips.resetToBetSlipModal();
    else navigateHome(navigation, "account");
  };
}
