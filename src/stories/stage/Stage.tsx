/*
 * Sets up what stories and sections need around them and picks between the two by the address in
 * the gallery store. An address that is a key of sections is drawn as a screen with navigation,
 * queries and modals; any other goes to ShownStory, which finds and loads the story. AlertHost
 * stands beside the boundary, so it stays mounted while the content changes.
 */
import { NavigationContainer, NavigationRouteContext } from "@react-navigation/native";
import { View } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { AsyncBoundary } from "../../design/loading/AsyncBoundary";
import { Box } from "../../design/primitives/Box";
import { GestureRoot } from "../../design/screen/GestureRoot";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { common } from "../../design/tokens/common";
import { KivoThemeProvider } from "../../design/tokens/KivoThemeProvider";
import { AlertHost } from "../../device/alert/AlertHost";
import { useSource } from "../../foundation/ports";
import { RestQueryClientProvider } from "../../foundation/rest/queryClient";
import { ModalsProvider } from "../../shell/providers";
import { galleryStore } from "../gallery/galleryStore";
import { sections } from "../sections";
import { ShownStory } from "./ShownStory";

/** Shows a section as a screen of the app. */
function ShownSection({ name }: { name: string }) {
  // No navigator draws the section, so a route is supplied by hand under its name; useRoute would
  // otherwise find none and throw.
  const Section = sections[name];
  return (
    <NavigationContainer>
      <RestQueryClientProvider>
        <ModalsProvider>
          <View role="main" style={common.flex}>
            <ScrollableScreen screenNavBarProps={{ title: name, closeIconMode: "none" }}>
              <AsyncBoundary>
                <NavigationRouteContext value={{ key: name, name }}>
                  <Box paddingVertical="s16">
                    <Section />
                  </Box>
                </NavigationRouteContext>
              </AsyncBoundary>
            </ScrollableScreen>
          </View>
        </ModalsProvider>
      </RestQueryClientProvider>
    </NavigationContainer>
  );
}

/** Shows the selected story or section, with the providers that every component can rely on. */
export default function Stage() {
  // Also the key of the boundary, so a new address remounts everything below it. An error or state
  // left by one story can't carry over to the next.
  const shown = useSource(galleryStore, (state) => state.shownAddress);
  return (
    <SafeAreaProvider>
      <GestureRoot>
        <KivoThemeProvider>
          <AsyncBoundary key={shown}>
            {shown in sections ? <ShownSection name={shown} /> : <ShownStory address={shown} />}
          </AsyncBoundary>
          <AlertHost />
        </KivoThemeProvider>
      </GestureRoot>
    </SafeAreaProvider>
  );
}
