import type { ComponentType } from "react";
import { loadLater } from "../../foundation/loadLater";
import type { GallerySections } from "./sections";

const GalleryApp = loadLater(() => import("./GalleryApp"));

/**
 * In the preview the address `/?gallery=buttons` opens that section of the gallery in place of the app. Later folders
 * add sections of their own.
 */
export const withGallery = (App: ComponentType, sections: GallerySections): ComponentType =>
  new URLSearchParams(location.search).has("gallery") ? () => <GalleryApp sections={sections} /> : App;
