import { CommonActions, type NavigationState } from "@react-navigation/native";
import { runAfterInteractions } from "../../foundation/effects/scheduling";
import type { Product } from "../../foundation/product";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useActiveWalletStore } from "../../session/wallet/activeWallet";
import { getHomeRoute, type Navigation } from "../navigation/homeNavigation";
import { navigationRef } from "../navigation/navigationRef";
import { resetKeepingHistory } from "../navigation/replaceScreen";

const TRANSITION = "ProductTransitionScreen";

const findTransitionRoutes = ({ routes }: NavigationState) => routes.filter(({ name }) => name === TRANSITION);

/** Whether the transition screen is still open. Removing it, as a sign-out does, cancels the switch. */
const isSwitching = () => navigationRef.getRootState()?.routes.some(({ name }) => name === TRANSITION);

/** Mounts the product's home below the transition screen, which then fades out. */
function navigateToLobbyProductWithTransitionScreen({ dispatch }: Navigation, product: Product) {
  if (!isSwitching()) return;
  useActiveWalletStore.getState().resetActiveWallet();
  dispatch((state) =>
    CommonActions.reset({
      index: 1,
      routes: [
        getHomeRoute(product),
        // The key keeps the same screen mounted. A new one would flash.
        { key: findTransitionRoutes(state).at(-1)?.key, name: TRANSITION, params: { product, shouldFadeOut: true } },
      ],
    }),
  );
}

/** Switches the product while the transition screen covers everything. */
export function enterProduct(navigation: Navigation, product: Product) {
  if (!isSwitching()) return;
  const isChange = useJurisdictionStore.getState().product !== product;
  // Closes all screens except the transition screen.
  navigation.dispatch((state) => {
    const routes = findTransitionRoutes(state);
    // Keeps the old home's entry in the browser's history, so that the back button returns to the previous product.
    return isChange
      ? resetKeepingHistory(state, routes)
      : CommonActions.reset({ ...state, index: routes.length - 1, routes });
  });
  useJurisdictionStore.getState().actions.setProduct(product);
  runAfterInteractions(() => navigateToLobbyProductWithTransitionScreen(navigation, product));
}
