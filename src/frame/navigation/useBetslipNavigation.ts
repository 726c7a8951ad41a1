import { StackActions, useNavigation } from "@react-navigation/native";
import { useMemo } from "react";
import { navigationRef } from "./navigationRef";
import type { RouteName } from "./routes";

/** Closes everything above the first screen with this name. Does nothing if there is none. */
function cutBackTo(name: RouteName) {
  const { key, index = 0, routes = [] } = navigationRef.getRootState() ?? {};
  const place = routes.findIndex((route) => route.name === name);
  if (place !== -1) navigationRef.dispatch({ ...StackActions.pop(index - place), target: key });
}

/** Navigation to the Picks slip, and back to either product's slip from screens above it. */
export function useBetslipNavigation() {
  const navigation = useNavigation();
  return useMemo(
    () => ({
      /** Opens the slip above the current screen or in its place, optionally with its list of players. */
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
