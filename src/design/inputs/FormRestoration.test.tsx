/*
 * Checks that a field regains its text when its screen reopens, and that this text doesn't outlive
 * the user's session. Each `open` mounts the same small screen, and unmounting it stands for
 * closing it.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { createStore } from "zustand/vanilla";
import { providePort } from "../../foundation/ports";
import { currentUser, type UserState } from "../../foundation/user";
import { KivoThemeProvider } from "../tokens/KivoThemeProvider";
import { FormRestoration } from "./FormRestoration";
import { TextInput } from "./TextInput";

// `FormRestoration` picks its browser variant when its module loads, so `isWeb` must already be
// true by then.
jest.mock("../../device/platform/platform", () => ({
  ...jest.requireActual("../../device/platform/platform"),
  isWeb: true,
}));
// The fixed key makes every mount count as the same route, under which the texts are saved.
jest.mock("@react-navigation/native", () => ({ useRoute: () => ({ key: "search" }) }));

/**
 * Its state starts empty on each mount, so "ja" can only come back through restoration.
 */
function Search() {
  const [text, setText] = useState("");
  return <TextInput label="Search" value={text} onChangeText={setText} />;
}

/**
 * Without `sub` the state is that of a guest.
 */
const createUserState = (sub?: string): UserState => ({
  loading: false,
  hydrated: true,
  guest: !sub,
  session: null,
  profile: { sub },
});
const users = createStore(() => createUserState("ann"));
providePort(currentUser, users);

const open = () =>
  render(
    <KivoThemeProvider>
      <FormRestoration>
        <Search />
      </FormRestoration>
    </KivoThemeProvider>,
  );
const field = () => screen.getByLabelText("Search");

test("typed text is restored with its screen, but not after the user has signed out", async () => {
  const first = await open();
  await fireEvent.changeText(field(), "ja");
  await first.unmount();
  const second = await open();
  expect(field()).toHaveProp("value", "ja");
  // The session ends while the screen is still open.
  users.setState(createUserState());
  // This screen was opened by Ann, so closing it saves to her texts. The next one opens for a
  // guest and starts with none.
  await second.unmount();
  await open();
  expect(field()).toHaveProp("value", "");
});
