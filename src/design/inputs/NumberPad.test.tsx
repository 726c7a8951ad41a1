import { NavigationContainer } from "@react-navigation/native";
import { act, render } from "@testing-library/react-native";
import { NumberPad } from "./NumberPad";

jest.mock("../../device/platform/platform", () => ({
  ...jest.requireActual("../../device/platform/platform"),
  isWeb: true,
}));

test("the keyboard types on a number pad only while the pad is being edited", async () => {
  const listeners = new Set<(event: object) => void>();
  Object.assign(window, {
    document: { activeElement: null, querySelectorAll: () => [] },
    addEventListener: (_: string, listener: () => void) => listeners.add(listener),
    removeEventListener: (_: string, listener: () => void) => listeners.delete(listener),
  });
  const typed: number[] = [];
  const pad = (isEditing: boolean) => (
    <NavigationContainer>
      <NumberPad
        isEditing={isEditing}
        onNumberPress={(digit) => typed.push(digit)}
        onDecimalPress={() => {}}
        onBackspacePress={() => {}}
      />
    </NavigationContainer>
  );
  const type = (key: string) =>
    act(async () => {
      for (const listen of listeners) listen({ key });
    });
  const { rerender } = await render(pad(/* isEditing */ false));
  await type("1");
  await rerender(pad(/* isEditing */ true));
  await type("2");
  await rerender(pad(/* isEditing */ false));
  await type("3");
  expect(typed).toEqual([2]);
});
