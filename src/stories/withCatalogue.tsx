import type { ComponentType } from "react";

/** What users get has no catalogue. */
export const withCatalogue = (Root: ComponentType) => Root;
