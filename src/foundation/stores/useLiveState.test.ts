import { renderHook } from "@testing-library/react-native";
import { create } from "zustand";
import { useLiveState } from "./useLiveState";

test("a recycled row renders its new item immediately", async () => {
  const useNames = create<Record<string, string>>(() => ({ a: "Ann" }));
  const drawn: (string | undefined)[] = [];
  const { rerender } = await renderHook(
    ({ id }: { id: string }) => drawn.push(useLiveState(useNames, (names) => names[id])),
    { initialProps: { id: "a" } },
  );
  useNames.setState({ b: "Bob" });
  await rerender({ id: "b" });
  expect(new Set(drawn)).toEqual(new Set(["Ann", "Bob"]));
});
