import { shape } from "../../design/icons/Drawing";

/** Perfect play: three stars with four points each. */
export const SparklesIcon = shape(
  "M10 4.5c.9 4.6 2.4 6.1 7 7-4.6.9-6.1 2.4-7 7-.9-4.6-2.4-6.1-7-7 4.6-.9 6.1-2.4 7-7zM18.5 2c.4 2.1 1.1 2.8 3.2 3.2-2.1.4-2.8 1.1-3.2 3.2-.4-2.1-1.1-2.8-3.2-3.2 2.1-.4 2.8-1.1 3.2-3.2zM18.5 15.6c.4 2.1 1.1 2.8 3.2 3.2-2.1.4-2.8 1.1-3.2 3.2-.4-2.1-1.1-2.8-3.2-3.2 2.1-.4 2.8-1.1 3.2-3.2z",
  [24, 24],
  "gray1",
);

/** Dynamic play. */
export const LightningIcon = shape("M13.6 2.5L4.5 14.2h6.1l-1.2 8.3 9.6-12.2h-6.3z", [24, 25], "purple1");
