import type { GallerySections } from "../../design/gallery/sections";

/** What users get has no gallery. */
export const areaSections: GallerySections = {};
