import registerRootComponent from "expo/src/launch/registerRootComponent";
import type { ComponentType } from "react";
import { App } from "./App";
import { findFirstRouteEarly } from "./splash/bootstrap";

/** Renders the app after the search for its first route. Other roots, such as the gallery of components, have none. */
export function renderRoot(Root: ComponentType) {
  const firstRouteSearch = Root === App ? findFirstRouteEarly() : Promise.resolve();
  void firstRouteSearch.finally(() => registerRootComponent(Root));
}
