/*
 * Builds a round and a triangular alert, whose exclamation marks are holes left by the even-odd
 * rule of `filledIcon`, so the background shows through.
 */
import { filledIcon } from "./createIcon";

export const AlertCircleIcon = filledIcon(
  "M7 0a7 7 0 1 0 0 14a7 7 0 0 0 0-14zM6.25 3h1.5v4.5h-1.5zM6.25 9h1.5v2h-1.5z",
  [14, 14],
  "gray8",
);

export const WarningTriangleIcon = filledIcon(
  "M15.39 5.81a3 3 0 0 1 5.22 0l11.85 20.91a3 3 0 0 1-2.61 4.48H6.15a3 3 0 0 1-2.61-4.48zM18 12a1.5 1.5 0 0 0-1.5 1.5v6.75a1.5 1.5 0 0 0 3 0V13.5A1.5 1.5 0 0 0 18 12zm0 11.5a1.75 1.75 0 1 0 0 3.5a1.75 1.75 0 0 0 0-3.5z",
  [36, 36],
  "gray1",
);
