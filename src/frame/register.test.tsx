import { useNavigation, useRoute } from "@react-navigation/native";
import { act, screen } from "@testing-library/react-native";
import { createRef } from "react";
import { Text } from "react-native";
import { Modal } from "../design/sheets/Modal";
import type { SheetHandle } from "../design/sheets/types";
import { registerFrame } from "./register";
import { renderInApp } from "./renderInApp";

const sheet = createRef<SheetHandle>();

function Content() {
  const { name } = useRoute();
  return <Text>{`${name}, ${useNavigation().isFocused() ? "in front" : "covered"}`}</Text>;
}

test("a sheet's content uses the route and the navigation of the screen that renders the sheet", async () => {
  registerFrame();
  const amounts = (
    <Modal id="amounts" modalRef={sheet}>
      <Content />
    </Modal>
  );
  await renderInApp(amounts, { route: "Deposit" });
  await act(async () => sheet.current?.present());
  expect(screen.getByText("Deposit, in front")).toBeOnTheScreen();
});
