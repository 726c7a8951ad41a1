import type { ComponentType } from "react";
import { loadLater } from "../foundation/loadLater";

const Catalogue = loadLater(() => import("./catalogue/Catalogue"));
const Stage = loadLater(() => import("./stage/Stage"));

/**
 * In the preview, `/?gallery` opens the catalogue instead of the app, and `/?gallery=Components/Button` the button's stories.
 * `&alone` shows only the story, without the catalogue around it.
 */
export function withCatalogue(Root: ComponentType): ComponentType {
  const address = new URLSearchParams(location.search);
  if (!address.has("gallery")) return Root;
  return address.has("alone") ? Stage : Catalogue;
}
