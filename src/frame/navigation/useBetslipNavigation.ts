import { StackActions, useNavigation } from "@react-navigation/native";
import { useMemo } from "react";
import { navigationRef } from "./navigationRef";
import type { RouteName } from "./routes";

/** Leaves all that is open above the first screen of that name. Where there is none, nothing changes. */
function cutBackTo(name: RouteName) {
  const { key, index = 0, routes = [] } = navigationRef.getRootState() ?? {};
  const place = routes.findIndex((route) => route.name === name);
  if (place !== -1) navigationRef.dispatch({ ...StackActions.pop(index - place), target: key });
}

/** Ways to the Picks slip, and back to either product's from what was opened above it. */
export function useBetslipNavigation() {
  const navigation = useNavigation();
  return useMemo(
    () => ({
      /** Opens the slip, in place of the current screen or above it, there with its list of players if asked to. */
      navigateToPickslip(replaces = false, shouldOpenLineupModal?: boolean) {
        if (replaces) navigation.dispatch(StackActions.replace("FantasyPickSlip"));
        else navigation.navigate("FantasyPickSlip", { shouldOpenLineupModal });
      },
      resetToEntryInputAmount: () => cutBackTo("EntryInputAmount"),
      resetToFantasyPickSlip: () => cutBackTo("FantasyPickSlip"),
      resetToQuickAmountSheetScreen: () => cutBackTo("QuickAmountSheetScreen"),
      resetToBetSlipModal: () => cutBackTo("BetSlipModal"),
    }),
    [navigation],
  );
}
