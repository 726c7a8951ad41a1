/*
 * Wraps the gallery in the providers for safe areas, gestures, theme, navigation, queries, alerts
 * and floating modals, and picks the first section from the page's address. It reads the global
 * `location`, so it needs a browser.
 */
import { NavigationContainer } from "@react-navigation/native";
import { View } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { RestQueryClientProvider } from "../../foundation/rest/RestQueryClientProvider";
import { GestureRoot } from "../gestures/GestureRoot";
import { FloatingModalProvider } from "../overlays/FloatingModalProvider";
import { AlertsProvider } from "../sheets/AlertsProvider";
import { common } from "../tokens/common";
import { KivoThemeProvider } from "../tokens/KivoThemeProvider";
import Gallery from "./Gallery";
import { type GallerySections, gallerySections } from "./sections";

/** The gallery by itself, with what components expect around them. */
export default function GalleryApp({ sections }: { sections: GallerySections }) {
  // Sections from the caller are spread last, so one with the same name replaces the built-in one.
  // With `?gallery=Name` in the address that section opens first; without the parameter `get`
  // returns null and the list shows.
  return (
    <SafeAreaProvider>
      <GestureRoot>
        <KivoThemeProvider>
          <NavigationContainer>
            <RestQueryClientProvider>
              <AlertsProvider>
                <FloatingModalProvider>
                  <View role="main" style={common.flex}>
                    <Gallery
                      sections={{ ...gallerySections, ...sections }}
                      section={new URLSearchParams(location.search).get("gallery")}
                    />
                  </View>
                </FloatingModalProvider>
              </AlertsProvider>
            </RestQueryClientProvider>
          </NavigationContainer>
        </KivoThemeProvider>
      </GestureRoot>
    </SafeAreaProvider>
  );
}
