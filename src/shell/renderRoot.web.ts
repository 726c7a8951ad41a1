import registerRootComponent from "expo/src/launch/registerRootComponent";
import type { ComponentType } from "react";
import { App } from "./App";
import { searchEarly } from "./splash/bootstrap";

/**
 * Renders the app once its first route is known. Other roots, such as the app inside its own web view, don't wait for
 * one.
 */
export function renderRoot(Root: ComponentType) {
  const isReady = Root === App ? searchEarly() : Promise.resolve();
  void isReady.finally(() => registerRootComponent(Root));
}
