import { act, renderHook } from "@testing-library/react-native";
import { useCurrencyNumberPad, useIntegerNumberPad } from "./useNumberPad";

// In `keys`, "<" is the backspace key.
test.each<[name: string, usePad: typeof useCurrencyNumberPad, start: number, keys: string, result: number]>([
  ["a digit replaces the starting amount", useCurrencyNumberPad, 50, "20", 20],
  ["the decimal point replaces the starting amount", useCurrencyNumberPad, 50, ".5", 0.5],
  ["backspace edits the starting amount", useCurrencyNumberPad, 50, "<5", 55],
  ["further digits are appended to what was typed", useCurrencyNumberPad, 0, "205", 205],
  ["a digit also replaces the starting amount of the integer pad", useIntegerNumberPad, 12.34, "5", 5],
  // "12.34" -> "12.3", where the first 5 is ignored -> "12" -> "125"
  ["the integer pad accepts digits once the cents are deleted", useIntegerNumberPad, 12.34, "<5<<5", 125],
])("%s", async (_, usePad, start, keys, expected) => {
  const { result } = await renderHook(() => usePad(start));
  const press = (key: string) => {
    if (key === "<") result.current.onBackspacePress();
    else if (key === ".") result.current.onDecimalPress();
    else result.current.onNumberPress(Number(key));
  };
  await act(async () => [...keys].forEach(press));
  expect(result.current.number).toBe(expected);
});

test("a digit also replaces an amount that a button has set", async () => {
  const { result } = await renderHook(() => useCurrencyNumberPad());
  await act(async () => result.current.onNumberPress(7));
  await act(async () => result.current.setInputValue("100"));
  await act(async () => result.current.onNumberPress(3));
  expect(result.current.displayValue).toBe("3");
});
