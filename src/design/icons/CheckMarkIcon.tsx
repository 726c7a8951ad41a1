import { filledIcon } from "./createIcon";

export const CheckMarkIcon = filledIcon(
  "M13.78 3.97a.85.85 0 0 1 .02 1.2l-7.1 7.25a.85.85 0 0 1-1.22 0L2.2 9.06a.85.85 0 0 1 1.22-1.19l2.67 2.74 6.49-6.62a.85.85 0 0 1 1.2-.02z",
  [16, 16],
  "green",
);
