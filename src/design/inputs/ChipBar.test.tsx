/*
 * Checks that `ChipBar` centres a pressed chip by the bar's own measured width.
 */
import { fireEvent, render, screen, userEvent } from "@testing-library/react-native";
import { ScrollView, Text } from "react-native";
import { ChipBar } from "./ChipBar";

test("a pressed chip scrolls to the middle of a bar that is narrower than the window", async () => {
  const scrollTo = jest.spyOn(ScrollView.prototype, "scrollTo");
  await render(
    <ChipBar items={["A", "B", "C"]} idOf={(name) => name} onChoose={() => {}}>
      {(name, choose) => <Text onPress={choose}>{name}</Text>}
    </ChipBar>,
  );
  const layOut = (element: typeof screen.root, width: number) =>
    element && fireEvent(element, "layout", { nativeEvent: { layout: { width } } });
  // The test renderer measures nothing, so the widths are sent by hand, first for the bar and then
  // for the `View` around each chip.
  await layOut(screen.root, 300);
  for (const name of ["A", "B", "C"]) await layOut(screen.getByText(name).parent, 200);
  await userEvent.press(screen.getByText("C"));
  // Chips A and B take 2 × 200 before C. Centring C leaves (300 − 200) / 2 = 50 beside it, so the
  // bar scrolls to 350.
  const chipStart = 400;
  const spaceBesideChip = 50;
  expect(scrollTo).toHaveBeenCalledWith({ x: chipStart - spaceBesideChip, animated: true });
});
