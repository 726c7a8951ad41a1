import {
  formatCommaSeparatedNumber,
  getNextValueOnBackspacePress,
  getNextValueOnDecimalPress,
  getNextValueOnNumberPress,
} from "./amountText";

/** Presses the keys one after the other. "<" is backspace. */
const press = (text: string, keys: string, maxLength?: number) =>
  [...keys].reduce((before, key) => {
    if (key === "<") return getNextValueOnBackspacePress(before);
    if (key === ".") return getNextValueOnDecimalPress(before, key);
    return getNextValueOnNumberPress(before, Number(key), maxLength);
  }, text);

test.each<[text: string, keys: string, result: string, maxLength?: number]>([
  ["0", "005", "5"],
  ["0", "5.259", "5.25"],
  ["5.25", "<<<<", "0"],
  ["0", ".05", "0.05"],
  ["0.5", ".", "0.5"],
  ["0", "12345", "1234", 4],
  ["1234", ".5", "1234.", 4],
  ["0", "12345678901", "1234567890"],
  ["", ".", "0."],
  ["", "0", "0"],
  ["", "<", ""],
])("after %p, the keys %p result in %p", (text, keys, result, ...maxLength) =>
  // A rest parameter, because Jest would pass its `done` callback as a fourth one.
  expect(press(text, keys, ...maxLength)).toBe(result),
);

test.each<[text: string, shown: string]>([
  ["1000000.5", "1,000,000.5"],
  ["1000.", "1,000."],
  ["123", "123"],
  ["0.05", "0.05"],
  ["", ""],
])("%p is shown as %p", (text, shown) => expect(formatCommaSeparatedNumber(text)).toBe(shown));
