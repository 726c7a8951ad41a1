import { formatOdds } from "./odds";

test.each([
  [1, "1.00x", ""],
  [1.5, "1.50x", "-200"],
  [1.91, "1.91x", "-110"],
  [2, "2.00x", "+100"],
  [2.5, "2.50x", "+150"],
  [2.675, "2.67x", "+167"],
  [299, "299.00x", "+29800"],
])("a price of %d is shown as %s or %s", (odds, decimal, american) => {
  expect([formatOdds("DECIMAL", odds), formatOdds("AMERICAN", odds)]).toEqual([decimal, american]);
});

test("odds can be shown without decimals, and a missing price has no text", () => {
  expect([formatOdds("DECIMAL", 299, 0), formatOdds("DECIMAL", undefined), formatOdds("AMERICAN", 0)]).toEqual([
    "299x",
    "",
    "",
  ]);
});
