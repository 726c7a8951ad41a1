import registerRootComponent from "expo/src/launch/registerRootComponent";
import type { ComponentType } from "react";

/** Renders the app. Phones show the system's splash screen until then, so it happens at once. */
export const renderRoot: (Root: ComponentType) => void = registerRootComponent;
