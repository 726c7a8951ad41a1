import { useEffect } from "react";
import { useModals } from "../../design/sheets/useModals";
import { links } from "../../device/links/links";
import { followLink } from "./followLinks";

/** Follows each link that comes while the app runs, once the sheets have left the screen. */
export function LinksFromOutside() {
  const { makeWay } = useModals();
  useEffect(() => links.onLink((link) => makeWay(() => followLink(link))), [makeWay]);
  return null;
}
