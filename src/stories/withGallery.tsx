import type { ComponentType } from "react";

/** Release builds have no gallery. */
export const withGallery = (Root: ComponentType) => Root;
