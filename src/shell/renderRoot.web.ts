import registerRootComponent from "expo/src/launch/registerRootComponent";
import type { ComponentType } from "react";
import { App } from "./App";
import { findFirstRouteEarly } from "./splash/bootstrap";

/** Renders the app once its first route is known. Other roots, such as the gallery of components, have no first route to wait for. */
export function renderRoot(Root: ComponentType) {
  const firstRouteSearch = Root === App ? findFirstRouteEarly() : Promise.resolve();
  void firstRouteSearch.finally(() => registerRootComponent(Root));
}
