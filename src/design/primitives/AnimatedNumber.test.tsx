import { render, screen, waitFor } from "@testing-library/react-native";
import { AnimatedNumber } from "./AnimatedNumber";

test("a number that changes several times during its animation ends at the latest value", async () => {
  await render(<AnimatedNumber value={undefined} appendText="x" />);
  expect(screen.getByText("x")).toBeOnTheScreen();
  for (const value of [1.5, 2, 3, 2.25]) await screen.rerender(<AnimatedNumber value={value} appendText="x" />);
  // During the animation the old number is rendered, too.
  await waitFor(() => expect(screen.getAllByText(/\d/, { includeHiddenElements: true })).toHaveLength(1));
  expect(screen.getByText("2.25")).toBeOnTheScreen();
});
