import registerRootComponent from "expo/src/launch/registerRootComponent";
import type { ComponentType } from "react";

/** Draws the app. Phones show the system's own picture until then, so there it is done at once. */
export const draw: (Root: ComponentType) => void = registerRootComponent;
