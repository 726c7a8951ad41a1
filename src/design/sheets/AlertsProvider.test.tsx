import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { AccessibilityInfo } from "react-native";
import { phone } from "../../device/simulatedPhone/phone";
import { KivoThemeProvider } from "../tokens/KivoThemeProvider";
import { AlertsProvider } from "./AlertsProvider";
import { type Alerts, useAlerts } from "./useAlerts";

/** In ms, from the call until an information sheet opens. */
const OPENING_DELAY = 150;

let alerts: Alerts;
const Caller = () => {
  alerts = useAlerts();
  return null;
};

beforeEach(async () => {
  jest.useFakeTimers();
  await render(
    <KivoThemeProvider>
      <AlertsProvider>
        <Caller />
      </AlertsProvider>
    </KivoThemeProvider>,
  );
});

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

test("a replaced information sheet calls its own `onDismiss`, and no other", async () => {
  const dismissed: string[] = [];
  const show = (title: string) => act(() => alerts.showInfoSheet({ title, onDismiss: () => dismissed.push(title) }));
  await show("first");
  await wait(OPENING_DELAY);
  expect(screen.getByText("first")).toBeOnTheScreen();
  await show("never seen");
  await show("last");
  await wait(OPENING_DELAY - 1);
  expect(dismissed).toEqual(["first", "never seen"]);
  await wait(1);
  expect(screen.getByText("last")).toBeOnTheScreen();
  expect(dismissed).toEqual(["first", "never seen"]);
  await act(async () => alerts.dismissInfoSheet());
  expect(screen.queryByText("last")).toBeNull();
  expect(dismissed).toEqual(["first", "never seen", "last"]);
});

test("the back button cancels an information sheet that is about to open", async () => {
  await act(() => alerts.showInfoSheet({ title: "Sure?" }));
  expect([phone.back.press(), phone.back.press()]).toEqual([true, false]);
  await wait(OPENING_DELAY);
  expect(screen.queryByText("Sure?")).toBeNull();
});

test("while its primary action runs, a sheet ignores the secondary button, and then it closes", async () => {
  const handlePress = jest.fn(() => new Promise((resolve) => setTimeout(resolve, 2000)));
  const handleSecondaryPress = jest.fn();
  const buttons = { buttonLabel: "Yes", handlePress, secondaryLabel: "No", handleSecondaryPress };
  await act(() => alerts.showInfoSheet({ title: "Sure?", ...buttons }));
  await wait(OPENING_DELAY);
  await fireEvent.press(screen.getByText("Yes"));
  await fireEvent.press(screen.getByText("No"));
  await wait(1999);
  expect(screen.getByText("Sure?")).toBeOnTheScreen();
  await wait(1);
  expect(screen.queryByText("Sure?")).toBeNull();
  expect(handlePress).toHaveBeenCalledTimes(1);
  expect(handleSecondaryPress).not.toHaveBeenCalled();
});

test("a second press on the primary button closes a sheet whose action hangs, without running the action again", async () => {
  const handlePress = jest.fn(() => new Promise(() => {}));
  await act(() => alerts.showInfoSheet({ title: "Sure?", buttonLabel: "Yes", handlePress }));
  await wait(OPENING_DELAY);
  const { onClick } = screen.getByRole("button", { name: "Yes" }).props;
  await act(async () => {
    onClick();
    onClick();
  });
  expect(handlePress).toHaveBeenCalledTimes(1);
  expect(screen.queryByText("Sure?")).toBeNull();
});

test("showing the same toast again doesn't announce it again to screen readers", async () => {
  const say = jest.spyOn(AccessibilityInfo, "announceForAccessibility");
  for (const message of ["Copied", "Copied", "Sent"]) await act(() => alerts.showToast({ message }));
  expect(say.mock.calls).toEqual([["Copied"], ["Sent"]]);
});

test("showing the same toast again restarts its timer", async () => {
  await act(() => alerts.showToast({ message: "Copied" }));
  await wait(1500);
  await act(() => alerts.showToast({ message: "Copied" }));
  await wait(1999);
  expect(screen.getAllByText("Copied")).toHaveLength(1);
  await wait(1000);
  expect(screen.queryByText("Copied")).toBeNull();
});
