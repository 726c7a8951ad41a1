import type { ComponentType } from "react";
import type { GallerySections } from "./sections";

/** What users get has no gallery. */
export const withGallery = (App: ComponentType, _sections: GallerySections) => App;
