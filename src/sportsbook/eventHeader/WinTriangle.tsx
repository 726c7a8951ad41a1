import { shape } from "../../design/icons/Drawing";

/** Points to the left, at who has won. */
export const WinTriangle = shape(
  "M7 .8v6.4a.4.4 0 0 1-.6.34L1.05 4.34a.4.4 0 0 1 0-.68L6.4.46A.4.4 0 0 1 7 .8z",
  [8, 8],
  "gray1",
);
