import { outline } from "./Drawing";

export const BackspaceIcon = outline(
  "M10 1h15.5A2.5 2.5 0 0 1 28 3.5v13a2.5 2.5 0 0 1-2.5 2.5H10a2.5 2.5 0 0 1-1.9-.9L1.3 10l6.8-8.1A2.5 2.5 0 0 1 10 1zM14 6.5l7 7M21 6.5l-7 7",
  [29, 20],
  "white",
);
