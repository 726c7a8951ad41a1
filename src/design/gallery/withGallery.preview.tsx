import type { ComponentType } from "react";
import { loadLater } from "../../foundation/loadLater";

const GalleryApp = loadLater(() => import("./GalleryApp"));

/** In the preview the address `/?gallery=buttons` opens that section of the gallery in place of the app. */
export const withGallery = (App: ComponentType): ComponentType =>
  new URLSearchParams(location.search).has("gallery") ? GalleryApp : App;
