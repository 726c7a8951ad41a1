import { NavigationContainer, useNavigation, useRoute } from "@react-navigation/native";
import { createStackNavigator } from "@react-navigation/stack";
import { act, render, screen } from "@testing-library/react-native";
import { createRef } from "react";
import { Text } from "react-native";
import { Modal } from "../design/sheets/Modal";
import { SheetHost } from "../design/sheets/SheetHost";
import type { SheetHandle } from "../design/sheets/types";
import { registerFrame } from "./register";

const Stack = createStackNavigator();
const sheet = createRef<SheetHandle>();

function Content() {
  const { name } = useRoute();
  return <Text>{`${name}, ${useNavigation().isFocused() ? "in front" : "covered"}`}</Text>;
}

test("a sheet knows the screen that it is written in", async () => {
  registerFrame();
  await render(
    <NavigationContainer>
      <SheetHost>
        <Stack.Navigator>
          <Stack.Screen name="Deposit">
            {() => (
              <Modal id="amounts" modalRef={sheet}>
                <Content />
              </Modal>
            )}
          </Stack.Screen>
        </Stack.Navigator>
      </SheetHost>
    </NavigationContainer>,
  );
  await act(async () => sheet.current?.present());
  expect(screen.getByText("Deposit, in front")).toBeOnTheScreen();
});
