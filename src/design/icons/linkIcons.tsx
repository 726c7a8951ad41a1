/*
 * Defines a chain link and a tick, both as white outlines on a 24 by 24 grid.
 */
import { outline } from "./Drawing";

export const CopyLinkIcon = outline(
  "M10 14a4.5 4.5 0 0 0 6.4 0l3.2-3.2a4.5 4.5 0 0 0-6.4-6.4L12 5.6M14 10a4.5 4.5 0 0 0-6.4 0l-3.2 3.2a4.5 4.5 0 0 0 6.4 6.4L12 18.4",
  [24, 24],
  "white",
);
export const CopiedIcon = outline("M5 12.5l4.5 4.5L19 7.5", [24, 24], "white");
