import { renderHook } from "@testing-library/react-native";
import { create } from "zustand";
import { useLiveState } from "./useLiveState";

test("a recycled row renders its new item immediately", async () => {
  const useNames = create<Record<string, string>>(() => ({ a: "Ann" }));
  const rendered: string[] = [];
  const { rerender } = await renderHook(
    ({ id }: { id: string }) => rendered.push(`${id}: ${useLiveState(useNames, (names) => names[id])}`),
    { initialProps: { id: "a" } },
  );
  useNames.setState({ b: "Bob" });
  await rerender({ id: "b" });
  // If the name were selected in an effect, "b: Ann" would be rendered first.
  expect(new Set(rendered)).toEqual(new Set(["a: Ann", "b: Bob"]));
});
