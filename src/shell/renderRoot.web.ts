import registerRootComponent from "expo/src/launch/registerRootComponent";
import type { ComponentType } from "react";
import { App } from "./App";
import { findFirstRouteEarly } from "./splash/bootstrap";

/**
 * Renders the app once its first route is known. Other roots, such as the app inside its own web view, don't wait for
 * one.
 */
export function renderRoot(Root: ComponentType) {
  const firstRouteSearch = Root === App ? findFirstRouteEarly() : Promise.resolve();
  void firstRouteSearch.finally(() => registerRootComponent(Root));
}
