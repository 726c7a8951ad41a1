/*
 * Looks up a section by name and draws it inside the app's providers and a scrollable screen
 * titled with that name. The providers surround the whole screen, so its bar and the section can
 * both read their contexts, while OwnPlace and the padding surround the section alone.
 */
import { NavigationContainer } from "@react-navigation/native";
import { View } from "react-native";
import { OwnPlace } from "../../design/loading/OwnPlace";
import { FloatingModalProvider } from "../../design/overlays/FloatingModalProvider";
import { Box } from "../../design/primitives/Box";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { AlertsProvider } from "../../design/sheets/AlertsProvider";
import { common } from "../../design/tokens/common";
import { RestQueryClientProvider } from "../../foundation/rest/RestQueryClientProvider";
import { sections } from "../sections";

/** A section as a screen of the app. */
export function ShownSection({ name }: { name: string }) {
  // The name must be a key of sections. For another one Section is undefined, and React throws
  // when it comes to draw it.
  const Section = sections[name];
  return (
    <NavigationContainer>
      <RestQueryClientProvider>
        <AlertsProvider>
          <FloatingModalProvider>
            <View role="main" style={common.flex}>
              <ScrollableScreen screenNavBarProps={{ title: name, closeIconMode: "none" }}>
                <OwnPlace>
                  <Box paddingVertical="s16">
                    <Section />
                  </Box>
                </OwnPlace>
              </ScrollableScreen>
            </View>
          </FloatingModalProvider>
        </AlertsProvider>
      </RestQueryClientProvider>
    </NavigationContainer>
  );
}
