import { useNavigation } from "@react-navigation/native";
import {
  getHomeRoute,
  type Navigation,
  navigateHome,
  resetToRouteAbove,
} from "../../../frame/navigation/homeNavigation";
import { navigationRef } from "../../../frame/navigation/navigationRef";
import { useBetslipNavigation } from "../../../frame/navigation/useBetslipNavigation";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import type { Payment } from "../../methods/payment";

type PreviousDeposit = Pick<Payment, "wallet" | "origin" | "selectedAmount">;

const getDepositScreenParams = ({ wallet, origin, selectedAmount }: PreviousDeposit) => ({
  ...origin,
  wallet,
  selectedAmount,
});

/** Closes all screens, and opens the deposit screen above the account to make the same deposit in another way. */
export const restartDeposit = (navigation: Navigation, payment: PreviousDeposit) =>
  resetToRouteAbove(
    navigation,
    getHomeRoute(useJurisdictionStore.getState().product, "account"),
    "DepositScreen",
    getDepositScreenParams(payment),
  );

/** Goes back to the open deposit screen, or opens a new one. */
export function returnToDeposit(navigation: Navigation, payment: PreviousDeposit) {
  const isOpen = navigationRef.getRootState()?.routes.some(({ name }) => name === "DepositScreen");
  if (isOpen) navigation.navigate("DepositScreen", getDepositScreenParams(payment));
  else restartDeposit(navigation, payment);
}

/** Returns a function that goes back to the slip that needed the deposit, or else to the account. */
export function useLeaveDeposit() {
  const navigation = useNavigation();
  const slips = useBetslipNavigation();
  return () => {
    const routeNames = navigation.getState()?.routes.map(({ name }) => name) ?? [];
    if (routeNames.includes("EntryInputAmount")) slips.resetToEntryInputAmount();
    else if (routeNames.includes("QuickAmountSheetScreen")) slips.resetToQuickAmountSheetScreen();
    else if (routeNames.includes("FantasyPickSlip")) slips.resetToFantasyPickSlip();
    else if (routeNames.includes("BetSlipModal")) slips.resetToBetSlipModal();
    else navigateHome(navigation, "account");
  };
}
