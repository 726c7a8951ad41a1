import type { ComponentType } from "react";

/** Release builds have no catalogue. */
export const withCatalogue = (Root: ComponentType) => Root;
