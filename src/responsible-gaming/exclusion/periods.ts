import { LIFETIME } from "./useExclusion";

/** In years. */
export const periods = [
  { label: "1 year", value: "1" },
  { label: "2 years", value: "2" },
  { label: "3 years", value: "3" },
  { label: "5 years", value: "5" },
  { label: "Lifetime", value: String(LIFETIME) },
];
