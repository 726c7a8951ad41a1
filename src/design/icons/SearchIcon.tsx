import { outline } from "./Drawing";

/** A magnifying glass. */
export const SearchIcon = outline(
  "M8.75 14.5a5.75 5.75 0 1 0 0-11.5 5.75 5.75 0 0 0 0 11.5zM13 13l4 4",
  [20, 20],
  "gray2",
  1.75,
);
