import { toLocaleCurrency } from "./money";
import { formatNumber, ordinal } from "./numbers";
import { toTitleCase } from "./toTitleCase";

test.each<[unknown, string]>([
  [1234.5, "$1,234.50"],
  [5, "$5"],
  [-5, "-$5"],
  [10.5, "$10.50"],
  [0.005, "$0.01"],
  ["7.25", "$7.25"],
  ["1000 dollars", "$1,000"],
  ["1,500", "$1"],
  ["", "$0"],
  [null, "$0"],
  [Number.NaN, "$0"],
])("the amount %p reads %s", (amount, text) => expect(toLocaleCurrency(amount)).toBe(text));

test("keeps zero cents when asked to", () => expect(toLocaleCurrency(5, false)).toBe("$5.00"));

test.each<[number, string]>([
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
])("the amount %p reads %s in short", (amount, text) => expect(toLocaleCurrency(amount, true, true)).toBe(text));

test.each<[unknown, string]>([
  [24.5, "24.5"],
  [1234.5678, "1,234.568"],
  [0.0001, "0"],
  ["0", "0"],
  [0, ""],
  [undefined, ""],
  ["none", ""],
])("the number %p reads %p", (value, text) => expect(formatNumber(value)).toBe(text));

test.each([
  [0, "0th"],
  [1, "1st"],
  [11, "11th"],
  [22, "22nd"],
  [103, "103rd"],
  [112, "112th"],
  ["121", "121st"],
])("%p as an ordinal is %s", (n, text) => expect(ordinal(n)).toBe(text));

test.each([
  ["IN_PROGRESS", "In Progress"],
  ["PENDING", "Pending"],
  ["A__B", "A  B"],
  ["", ""],
])("%p as a title is %p", (code, title) => expect(toTitleCase(code)).toBe(title));
