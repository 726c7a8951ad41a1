import type { ComponentType } from "react";

/** What users get has no gallery. */
export const withGallery = (App: ComponentType) => App;
