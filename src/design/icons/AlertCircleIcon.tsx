import { shape } from "./Drawing";

/** A disc with the "!" cut out of it. */
export const AlertCircleIcon = shape(
  "M7 0a7 7 0 1 0 0 14a7 7 0 0 0 0-14zM6.25 3h1.5v4.5h-1.5zM6.25 9h1.5v2h-1.5z",
  [14, 14],
  "gray8",
);
