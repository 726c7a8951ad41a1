import type { ComponentType } from "react";
import { loadLater } from "../foundation/loadLater";

const Catalogue = loadLater(() => import("./catalogue/Catalogue"));
const Stage = loadLater(() => import("./stage/Stage"));

/**
 * In the preview the address `/?gallery` opens the catalogue in place of the app, and `/?gallery=Components/Button` its
 * stories of the button. With `&alone` only what is chosen shows.
 */
export function withCatalogue(Root: ComponentType): ComponentType {
  const address = new URLSearchParams(location.search);
  if (!address.has("gallery")) return Root;
  return address.has("alone") ? Stage : Catalogue;
}
