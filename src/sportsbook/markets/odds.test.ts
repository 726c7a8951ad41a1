import { formatOdds } from "./odds";

test.each<[odds: number, decimal: string, american: string]>([
  [1, "1.00x", ""],
  [1.5, "1.50x", "-200"],
  [1.91, "1.91x", "-110"],
  [2, "2.00x", "+100"],
  [2.5, "2.50x", "+150"],
  // The number is stored as slightly less than 2.675.
  [2.675, "2.67x", "+167"],
  [299, "299.00x", "+29800"],
])('odds of %d are shown as "%s" in the decimal format and "%s" in the American one', (odds, decimal, american) => {
  expect(formatOdds("DECIMAL", odds)).toBe(decimal);
  expect(formatOdds("AMERICAN", odds)).toBe(american);
});

test("odds can be shown without decimals, and missing odds have no text", () => {
  expect(formatOdds("DECIMAL", 299, 0)).toBe("299x");
  expect(formatOdds("DECIMAL", undefined)).toBe("");
  expect(formatOdds("AMERICAN", 0)).toBe("");
});
