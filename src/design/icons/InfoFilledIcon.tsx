import { shape } from "./Drawing";

/** A disc with the "i" cut out of it. */
export const InfoFilledIcon = shape(
  "M12 2a10 10 0 1 0 0 20a10 10 0 0 0 0-20zm0 4.5a1.25 1.25 0 1 1 0 2.5a1.25 1.25 0 0 1 0-2.5zm0 4a1 1 0 0 1 1 1V16.5a1 1 0 0 1-2 0V11.5a1 1 0 0 1 1-1z",
  [24, 24],
  "white",
);
