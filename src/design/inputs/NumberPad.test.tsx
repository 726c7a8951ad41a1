import { NavigationContainer } from "@react-navigation/native";
import { act, render } from "@testing-library/react-native";
import { NumberPad } from "./NumberPad";

jest.mock("../../device/platform/platform", () => ({
  ...jest.requireActual("../../device/platform/platform"),
  isWeb: true,
}));

const listeners = new Set<(event: object) => void>();
Object.assign(window, {
  document: { activeElement: null, querySelectorAll: () => [] },
  addEventListener: (_: string, listener: () => void) => listeners.add(listener),
  removeEventListener: (_: string, listener: () => void) => listeners.delete(listener),
});

let typed = "";
const pad = (isEditing: boolean) => (
  <NavigationContainer>
    <NumberPad
      isEditing={isEditing}
      onNumberPress={(digit) => {
        typed += digit;
      }}
      onDecimalPress={(sign) => {
        typed += sign;
      }}
      onBackspacePress={() => {}}
    />
  </NavigationContainer>
);
const press = (...keys: { key: string; code?: string }[]) =>
  act(async () => {
    for (const key of keys) for (const listen of listeners) listen(key);
  });

beforeEach(() => {
  typed = "";
});
afterEach(() => jest.restoreAllMocks());

test("the keyboard types on a number pad only while the pad is being edited", async () => {
  const { rerender } = await render(pad(/* isEditing */ false));
  await press({ key: "1" });
  await rerender(pad(/* isEditing */ true));
  await press({ key: "2" });
  await rerender(pad(/* isEditing */ false));
  await press({ key: "3" });
  expect(typed).toBe("2");
});

const comma = { key: ",", code: "Comma" };
const keypadComma = { key: ",", code: "NumpadDecimal" };

test.each([
  ["English", "0.5", comma, "15"],
  ["English", "0.5", keypadComma, "1.5"],
  ["German", "0,5", comma, "1.5"],
  ["German", "0,5", { key: "." }, "1.5"],
])("in a browser set to %s, which writes %s, %j between 1 and 5 results in %s", async (_, half, sign, expected) => {
  jest.spyOn(Number.prototype, "toLocaleString").mockReturnValue(half);
  await render(pad(/* isEditing */ true));
  await press({ key: "1" }, sign, { key: "5" });
  expect(typed).toBe(expected);
});
