import { StackActions, useNavigation } from "@react-navigation/native";
import { useMemo } from "react";
import { Product } from "../../foundation/product";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { activateProduct, getHomeRoute, resetToRouteAbove } from "./homeNavigation";
import { navigationRef } from "./navigationRef";
import type { RouteName } from "./routes";

/** Closes everything above the first screen with this name. Does nothing if there is none. */
function popBackTo(name: RouteName) {
  const { key, index = 0, routes = [] } = navigationRef.getRootState() ?? {};
  const position = routes.findIndex((route) => route.name === name);
  if (position !== -1) navigationRef.dispatch({ ...StackActions.pop(index - position), target: key });
}

/** Opens the Picks slip, or goes back to an open slip or amount screen. */
export function useBetslipNavigation() {
  const navigation = useNavigation();
  return useMemo(
    () => ({
      /** With `shouldReplace`, the slip takes the current screen's place, and its list of players stays closed. */
      navigateToPickslip(shouldReplace = false, shouldOpenLineupModal?: boolean) {
        if (useJurisdictionStore.getState().product === Product.Sportsbook) {
          // A message about an entry has opened over the sportsbook, whose balance and limits the slip would show.
          activateProduct(Product.Pickem);
          resetToRouteAbove(navigation, getHomeRoute(Product.Pickem), "FantasyPickSlip", { shouldOpenLineupModal });
        } else if (shouldReplace) navigation.dispatch(StackActions.replace("FantasyPickSlip"));
        else navigation.navigate("FantasyPickSlip", { shouldOpenLineupModal });
      },
      resetToEntryInputAmount: () => popBackTo("EntryInputAmount"),
      resetToFantasyPickSlip: () => popBackTo("FantasyPickSlip"),
      resetToQuickAmountSheetScreen: () => popBackTo("QuickAmountSheetScreen"),
      resetToBetSlipModal: () => popBackTo("BetSlipModal"),
    }),
    [navigation],
  );
}
