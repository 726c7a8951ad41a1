import type { ComponentType } from "react";

/** What the entry draws: the app, unless something else belongs where this copy of it was loaded. */
export type ChooseRoot = (App: ComponentType) => ComponentType;
