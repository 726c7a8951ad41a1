import registerRootComponent from "expo/src/launch/registerRootComponent";
import type { ComponentType } from "react";
import { App } from "./App";
import { findFirstRouteEarly } from "./splash/bootstrap";

/** Searches for the app's first route while the page still shows a picture of the splash screen, and then renders. */
export function renderRoot(Root: ComponentType) {
  const firstRouteSearch = Root === App ? findFirstRouteEarly() : Promise.resolve();
  void firstRouteSearch.finally(() => registerRootComponent(Root));
}
