/*
 * Builds chevrons in two sizes with the shared icon factories.
 */
import { filledIcon, outlineIcon } from "./createIcon";

/**
 * A stroked line, so `color` sets its colour. The other chevrons here are filled shapes, where
 * `fill` wins over `color`.
 */
export const ChevronDownIcon = outlineIcon("M6 9l6 6 6-6", [24, 24], "gray2");

export const ChevronRightIcon = filledIcon(
  "M9.33 6.15a.5.5 0 0 1 .71 0l5.42 5.43a.6.6 0 0 1 0 .84l-5.42 5.43a.5.5 0 0 1-.71 0l-.78-.78a.5.5 0 0 1 0-.71l4.26-4.25a.15.15 0 0 0 0-.22L8.55 7.64a.5.5 0 0 1 0-.71z",
  [24, 24],
  "gray9",
);

export const SmallChevronDownIcon = filledIcon("M6 9.6L1.5 5.1l1.1-1.1L6 7.4 9.4 4l1.1 1.1z", [12, 13], "gray1");

export const SmallChevronRightIcon = filledIcon(
  "M1.34.95a.5.5 0 0 1 .71 0l5.62 5.63a.6.6 0 0 1 0 .84l-5.62 5.63a.5.5 0 0 1-.71 0l-.64-.64a.5.5 0 0 1 0-.71l4.6-4.59a.15.15 0 0 0 0-.22L.7 2.3a.5.5 0 0 1 0-.71z",
  [8, 14],
  "gray3",
);
