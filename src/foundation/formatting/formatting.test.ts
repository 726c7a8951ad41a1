import { formatNumber, ordinal, toTitleCase } from "./formatting";

test.each<[value: unknown, text: string]>([
  [24.5, "24.5"],
  [1234.5678, "1,234.568"],
  [0.0001, "0"],
  ["0", "0"],
  [0, ""], // unlike the text "0", the number counts as missing
  [undefined, ""],
  ["none", ""],
])("the number %p is formatted as %p", (value, text) => expect(formatNumber(value)).toBe(text));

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
