import { useNavigation } from "@react-navigation/native";
import { homeOf, type Navigation, navigateHome, startAbove } from "../../../frame/navigation/homeNavigation";
import { navigationRef } from "../../../frame/navigation/navigationRef";
import { useBetslipNavigation } from "../../../frame/navigation/useBetslipNavigation";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import type { Payment } from "../../methods/payment";

type Former = Pick<Payment, "wallet" | "origin" | "selectedAmount">;

const paramsOf = ({ wallet, origin, selectedAmount }: Former) => ({ ...origin, wallet, selectedAmount });

/** Leaves everything that is open for the deposit screen above the account, to make the same deposit in another way. */
export const openDepositAfresh = (navigation: Navigation, payment: Former) =>
  startAbove(
    navigation,
    homeOf(useJurisdictionStore.getState().product, "account"),
    "DepositScreen",
    paramsOf(payment),
  );

/** Leads back to the deposit screen, or to a new one where none is open. */
export function returnToDeposit(navigation: Navigation, payment: Former) {
  const isOpen = navigationRef.getRootState()?.routes.some(({ name }) => name === "DepositScreen");
  if (isOpen) navigation.navigate("DepositScreen", paramsOf(payment));
  else openDepositAfresh(navigation, payment);
}

/** Leads from the end of a deposit back to the slip that wanted it, else to the account. */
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
