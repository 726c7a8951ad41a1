import { act, renderHook } from "@testing-library/react-native";
import { useIntegerNumberPad } from "./useNumberPad";

test("a pad for whole numbers that starts with cents never makes parts of a cent", async () => {
  const { result } = await renderHook(() => useIntegerNumberPad(12.34));
  const type = (keys: string) =>
    act(async () => {
      for (const key of keys)
        key === "<" ? result.current.onBackspacePress() : result.current.onNumberPress(Number(key));
    });
  await type("5");
  expect(result.current.number).toBe(12.34);
  await type("<<<5");
  expect(result.current.number).toBe(125);
});
