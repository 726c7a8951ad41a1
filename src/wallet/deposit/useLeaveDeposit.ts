import { useNavigation } from "@react-navigation/native";
import { navigateHome } from "../../frame/navigation/homeNavigation";
import { useBetslipNavigation } from "../../frame/navigation/useBetslipNavigation";

/** Leads from the end of a deposit back to where the Picks slip wanted it, else to the account. */
export function useLeaveDeposit() {
  const navigation = useNavigation();
  const { resetToEntryInputAmount, resetToQuickAmountSheetScreen, resetToFantasyPickSlip } = useBetslipNavigation();
  return () => {
    const open = navigation.getState()?.routes.map(({ name }) => name) ?? [];
    if (open.includes("EntryInputAmount")) resetToEntryInputAmount();
    else if (open.includes("QuickAmountSheetScreen")) resetToQuickAmountSheetScreen();
    else if (open.includes("FantasyPickSlip")) resetToFantasyPickSlip();
    else navigateHome(navigation, "account");
  };
}
