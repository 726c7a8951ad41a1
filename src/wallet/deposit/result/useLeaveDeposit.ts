import { useNavigation } from "@react-navigation/native";
import { navigateHome } from "../../../frame/navigation/homeNavigation";
import { useBetslipNavigation } from "../../../frame/navigation/useBetslipNavigation";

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
