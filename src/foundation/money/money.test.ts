import { exceeds, splitAmount, sum, toCents, toDollars, toFraction, toLocaleCurrency } from "./money";

test.each([
  [0.1 + 0.2, 30],
  [1.005, 101],
  [8.165, 817],
  [1.5 * 1.91, 287],
  [0.004, 0],
  [-0.001, 0],
  [-12.34, -1234],
  [9_999_999_999.99, 999_999_999_999],
])("%p dollars are %p cents", (dollars, cents) => expect(toCents(dollars)).toBe(cents));

test("converting cents to dollars and back is exact", () => {
  for (let cents = -100_000; cents < 100_000; cents++) {
    if (toCents(toDollars(cents)) !== cents || toFraction(toDollars(cents)) !== toDollars(cents))
      throw new Error(`${cents}`);
  }
});

test.each([
  [[0.1, 0.2], 0.3],
  [[80.2, 20.1], 100.3],
  [[100.3, -80.2, -20.1], 0],
  [[1.1, -2.2], -1.1],
  [[9_999_999_999, 0.01], 9_999_999_999.01],
  [[], 0],
])("%p add up to %p", (amounts, total) => expect(sum(...amounts)).toBe(total));

test.each([
  [1.1 + 2.2, 3.3, false],
  [3.31, 3.3, true],
  [0.99, 1, false],
  [-5, -5.01, true],
  [10_000_000_000, 9_999_999_999, true],
])("%p exceeds %p: %p", (amount, limit, isExceeded) => expect(exceeds(amount, limit)).toBe(isExceeded));

test.each<[name: string, amount: number, limits: number[], shares: number[]]>([
  ["fits into the first maximum", 40, [50, 30], [40, 0, 0]],
  ["fills the maximums in their order", 100.2, [60, 40.1, 5], [60, 40.1, 0.1, 0]],
  ["exceeds all maximums together", 100, [50, 30], [50, 30, 20]],
  ["has no maximums", 0.3, [], [0.3]],
  ["is below 0", -1.1, [50], [0, -1.1]],
])("`splitAmount` splits an amount that %s", (_, amount, limits, shares) =>
  expect(splitAmount(amount, limits)).toEqual(shares),
);

test.each([
  ["0.29", 0.29],
  ["12.349", 12.34],
  [1.999, 1.99],
  ["-1.005", -1.01],
  ["1234567.89", 1_234_567.89],
  [undefined, 0],
])("%p rounded down to cents is %p", (amount, rounded) => expect(toFraction(amount)).toBe(rounded));

test.each<[amount: unknown, text: string]>([
  [1234.5, "$1,234.50"],
  [5, "$5"],
  [-5, "-$5"],
  [10.5, "$10.50"],
  [0.005, "$0.01"],
  ["7.25", "$7.25"],
  // Only the number at the start of a text counts, and a comma ends it.
  ["1000 dollars", "$1,000"],
  ["1,500", "$1"],
  ["", "$0"],
  [null, "$0"],
  [Number.NaN, "$0"],
])("the amount %p is formatted as %s", (amount, text) => expect(toLocaleCurrency(amount)).toBe(text));

test("zero cents are shown if `dropZeroCents` is false", () =>
  expect(toLocaleCurrency(5, /* dropZeroCents */ false)).toBe("$5.00"));

test.each<[amount: number, text: string]>([
  [0, "$0.00"],
  [0.004, "$0.00"],
  [0.00000001, "$0.00"],
  [0.47, "$0.47"],
  [0.479, "$0.47"],
  [1.15, "$1.15"],
  [5, "$5.00"],
  [99.999, "$99.99"],
  [100, "$100"],
  [999.99, "$999"],
  [1000, "$1k"],
  [1099.99, "$1k"],
  [12345, "$12.3k"],
  [999999, "$999.9k"],
  [1000000, "$1000k"],
  [-5, "-$5"],
])("the amount %p is formatted as %s in the compact form", (amount, text) =>
  expect(toLocaleCurrency(amount, /* dropZeroCents */ true, /* compact */ true)).toBe(text),
);
