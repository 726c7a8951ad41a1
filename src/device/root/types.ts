import type { ComponentType } from "react";

/** Returns the component that the entry point renders: usually the app, but nothing or the preview's controls in some windows. */
export type ChooseRoot = (App: ComponentType) => ComponentType;
