import registerRootComponent from "expo/src/launch/registerRootComponent";
import type { ComponentType } from "react";

/** Renders the app at once. Until it has rendered, phones show the system's splash screen. */
export const renderRoot: (Root: ComponentType) => void = registerRootComponent;
