import { render, screen, userEvent } from "@testing-library/react-native";
import { forgetRecordedCalls, recordedCalls } from "../../device/recorder/recorder";
import { InfoFilledIcon } from "../icons/infoIcons";
import { Button, type ButtonProps } from "./Button";

const show = (button: ButtonProps) => render(<Button {...button} />);

test.each<[button: string, props: ButtonProps, calls: number, reported: object[]]>([
  ["a text", { label: "Deposit" }, 1, [{ button: "Deposit" }]],
  [
    "a text with the tag of a pick button",
    { label: "More", analyticsTag: "isPickButton-1" },
    1,
    [{ button: "More", isPickButton: true }],
  ],
  [
    "an element with a tag",
    { label: <InfoFilledIcon />, analyticsTag: "info" },
    1,
    [{ button: "info", isPickButton: false }],
  ],
  ["an element without a tag", { label: <InfoFilledIcon /> }, 1, []],
  ["an empty text", { label: "", analyticsTag: "info" }, 1, []],
  ["loading, but not disabled", { label: "Deposit", loading: true }, 1, [{ button: "Deposit" }]],
  ["disabled", { label: "Deposit", disabled: true }, 0, []],
])("how often a press calls `onPress`, and what is reported to analytics: %s", async (_, props, calls, reported) => {
  forgetRecordedCalls();
  const onPress = jest.fn();
  await show({ ...props, onPress });
  await userEvent.press(screen.getByRole("button"));
  expect(onPress).toHaveBeenCalledTimes(calls);
  expect(recordedCalls("analytics").map(({ parameters }) => parameters)).toEqual(
    reported.map((parameters) => ["click", parameters]),
  );
});

test.each<[state: string, button: Partial<ButtonProps>, backgroundColor: string, color: string]>([
  ["usual", {}, "#202126", "#FFFFFF"],
  ["disabled: its variant's colour isn't used", { variant: "alert", disabled: true }, "#202126", "#101114"],
  ["active and disabled: it looks active", { active: true, disabled: true }, "#FFFFFF", "#101114"],
  [
    "disabled and tertiary: it keeps its variant's background",
    { hierarchy: "tertiary", variant: "light", disabled: true },
    "#2F3038",
    "#2F3038",
  ],
])("a button's colours: %s", async (_, button, backgroundColor, color) => {
  await show({ label: "Deposit", ...button });
  expect(screen.getByRole("button")).toHaveStyle({ backgroundColor });
  expect(screen.getByText("Deposit")).toHaveStyle({ color });
});
