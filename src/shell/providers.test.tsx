import { act, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { KivoThemeProvider } from "../design/tokens/KivoThemeProvider";
import { useLocalFlagsStore } from "../frame/localFlags";
import { GlobalStateProvider } from "./providers";

test("the app renders only when the stored flags are restored", async () => {
  useLocalFlagsStore.setState({ _hydrated: false });
  await render(
    <GlobalStateProvider>
      <Text>Lobby</Text>
    </GlobalStateProvider>,
    { wrapper: KivoThemeProvider },
  );
  expect(screen.queryByText("Lobby")).toBeNull();
  await act(async () => useLocalFlagsStore.setState({ _hydrated: true }));
  expect(screen.getByText("Lobby")).toBeOnTheScreen();
});
