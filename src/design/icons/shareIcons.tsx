/*
 * Builds the icons for sharing and for copying a link as outlines.
 */
import { outlineIcon } from "./createIcon";

export const CopyLinkIcon = outlineIcon(
  "M10 14a4.5 4.5 0 0 0 6.4 0l3.2-3.2a4.5 4.5 0 0 0-6.4-6.4L12 5.6M14 10a4.5 4.5 0 0 0-6.4 0l-3.2 3.2a4.5 4.5 0 0 0 6.4 6.4L12 18.4",
  [24, 24],
  "white",
);
export const CopiedIcon = outlineIcon("M5 12.5l4.5 4.5L19 7.5", [24, 24], "white");

/**
 * Passes a line width of 1.5 instead of the default 2, as its grid is only 16 wide.
 */
export const ShareIcon = outlineIcon(
  "M8 10V1.75M5 4.25l3-2.75 3 2.75M4.5 7H3.25v7.25h9.5V7H11.5",
  [16, 16],
  "gray3",
  1.5,
);
