import { CommonActions, type NavigationState } from "@react-navigation/native";
import { runAfterInteractions } from "../../foundation/effects/scheduling";
import type { Product } from "../../foundation/product";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useActiveWalletStore } from "../../session/wallet/activeWallet";
import { homeOf, type Navigation } from "../navigation/homeNavigation";
import { navigationRef } from "../navigation/navigationRef";
import { replacePage } from "../navigation/replaceScreen";

const TRANSITION = "ProductTransitionScreen";

const transitionsOf = ({ routes }: NavigationState) => routes.filter(({ name }) => name === TRANSITION);

/** A sign-out, for one, takes the transition screen away, and with it the switch is off. */
const isSwitching = () => navigationRef.getRootState()?.routes.some(({ name }) => name === TRANSITION);

/** Builds the product's home afresh under the transition screen, which then fades away. */
function navigateToLobbyProductWithTransitionScreen({ dispatch }: Navigation, product: Product) {
  if (!isSwitching()) return;
  useActiveWalletStore.getState().resetActiveWallet();
  dispatch((state) =>
    CommonActions.reset({
      index: 1,
      routes: [
        homeOf(product),
        // The same screen goes on, so that nothing flashes in between.
        { key: transitionsOf(state).at(-1)?.key, name: TRANSITION, params: { product, shouldFadeOut: true } },
      ],
    }),
  );
}

/** Leaves the old product while the transition screen covers everything. */
export function enterProduct(navigation: Navigation, product: Product) {
  if (!isSwitching()) return;
  const isChange = useJurisdictionStore.getState().product !== product;
  navigation.dispatch((state) => {
    const routes = transitionsOf(state);
    // So a browser's back button leads to the product that was left.
    return isChange ? replacePage(state, routes) : CommonActions.reset({ ...state, index: routes.length - 1, routes });
  });
  useJurisdictionStore.getState().actions.setProduct(product);
  runAfterInteractions(() => navigateToLobbyProductWithTransitionScreen(navigation, product));
}
