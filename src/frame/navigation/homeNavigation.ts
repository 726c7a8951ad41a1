import { CommonActions, type NavigationProp, StackActions } from "@react-navigation/native";
import { exclusion } from "../../foundation/exclusion";
import { Product } from "../../foundation/product";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useActiveWalletStore } from "../../session/wallet/activeWallet";
import type { RouteName, Routes } from "./routes";

/** Any screen's navigation, or the container's. */
export type Navigation = Pick<NavigationProp<Routes>, "dispatch" | "navigate" | "goBack">;

/** The tab on which a product's home opens. */
export type HomeTarget = "lobby" | "account";

/** Leaves everything that is open for one route of the root stack. */
export const startAfresh = ({ dispatch }: Pick<Navigation, "dispatch">, name: keyof Routes, params?: object) =>
  dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }));

/** Leaves everything that is open for a screen above another one. An excluded user's notice stays, and the screen opens over it. */
export const startAbove = <Name extends RouteName>(
  { dispatch }: Pick<Navigation, "dispatch">,
  below: { name: RouteName; params?: object },
  name: Name,
  params?: Routes[Name],
) =>
  dispatch(
    exclusion.getState()
      ? StackActions.push(name, params)
      : CommonActions.reset({ index: 1, routes: [below, { name, params }] }),
  );

/** A product's home as a route. Without a product it is that of Picks. */
export const homeOf = (product: Product, target: HomeTarget = "lobby") => ({
  name: product === Product.Sportsbook ? ("SBKHome" as const) : ("PickemHome" as const),
  // The sportsbook has no tab "Lobby" and opens on its first one.
  params: { screen: target === "lobby" ? "Lobby" : "AccountStack" },
});

/** Makes a product the active one, before its home shows: requests, wallet and proof of place follow it. */
export function playProduct(product: Product) {
  useActiveWalletStore.getState().resetActiveWallet();
  useJurisdictionStore.getState().actions.setProduct(product);
}

/** Leaves everything that is open for a product's home. */
export function navigateToProduct(navigation: Navigation, product: Product, target?: HomeTarget) {
  useActiveWalletStore.getState().resetActiveWallet();
  const { name, params } = homeOf(product, target);
  startAfresh(navigation, name, params);
}

/** Leaves everything that is open for the home of the product that is played. */
export const navigateHome = (navigation: Navigation, target?: HomeTarget) =>
  navigateToProduct(navigation, useJurisdictionStore.getState().product, target);

type InAccount = NonNullable<Routes["AccountHome"]>;
type AccountScreen = NonNullable<InAccount["screen"]>;

/** Opens a screen of the account inside the home that is open. Without a product that is the sportsbook's. */
export function resetToAccountScreen<Screen extends AccountScreen>(
  navigation: Navigation,
  screen: Screen,
  params?: Extract<InAccount, { screen: Screen }>["params"],
) {
  const inside = { screen: "AccountStack", params: { screen, params } as InAccount } as const;
  if (useJurisdictionStore.getState().product === Product.Pickem) navigation.navigate("PickemHome", inside);
  else navigation.navigate("SBKHome", inside);
}
