import type { ComponentType } from "react";
import { loadLater } from "../foundation/loadLater";

const Gallery = loadLater(() => import("./gallery/Gallery"));
const Stage = loadLater(() => import("./stage/Stage"));

/**
 * In the preview, `/?gallery` opens the gallery instead of the app, and `/?gallery=Components/Button` the button's stories.
 * `&withoutMenu` shows only the story, without the gallery around it.
 */
export function withGallery(Root: ComponentType): ComponentType {
  const address = new URLSearchParams(location.search);
  if (!address.has("gallery")) return Root;
  return address.has("withoutMenu") ? Stage : Gallery;
}
