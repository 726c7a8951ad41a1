import registerRootComponent from "expo/src/launch/registerRootComponent";
import type { ComponentType } from "react";
import { App } from "./App";
import { searchAhead } from "./splash/searchAhead";

/** Draws the app once it knows where to begin. What else a page may show, as a copy of it inside itself, looks for nothing. */
export function draw(Root: ComponentType) {
  const isReady = Root === App ? searchAhead() : Promise.resolve();
  void isReady.finally(() => registerRootComponent(Root));
}
