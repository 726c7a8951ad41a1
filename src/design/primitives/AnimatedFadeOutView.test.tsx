import { act, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { AnimatedFadeOutView } from "./AnimatedFadeOutView";

test("content is removed when it has faded out, but not what has replaced it in the meantime", async () => {
  jest.useFakeTimers();
  const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
  const view = (text?: string) => <AnimatedFadeOutView>{text ? <Text>{text}</Text> : null}</AnimatedFadeOutView>;
  const { rerender } = await render(view("up"));
  // Each fade takes 500 ms.
  await wait(500);
  await rerender(view());
  await wait(300);
  expect(screen.getByText("up")).toBeOnTheScreen();
  await rerender(view("down"));
  await wait(600);
  expect(screen.getByText("down")).toBeOnTheScreen();
  await rerender(view());
  await wait(600);
  expect(screen.queryByText("down")).toBeNull();
  jest.useRealTimers();
});
