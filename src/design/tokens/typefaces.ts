import { Oswald_600SemiBold } from "@expo-google-fonts/oswald/600SemiBold";
import { useFonts } from "expo-font";
import type { TextStyle } from "react-native";

const displayFonts = { "gamay-extrabold": require("./fonts/gamay-extrabold.ttf") };

/** This font has only English letters, digits and signs, in one heavy weight. */
export function useDisplayFont(): TextStyle {
  const [isLoaded] = useFonts(displayFonts);
  // With a bold weight, Android would look for another file of the family.
  return isLoaded ? { fontFamily: "gamay-extrabold", fontWeight: "normal" } : { fontWeight: "800" };
}

const fonts = { "Oswald-SemiBold": Oswald_600SemiBold };

/** Returns undefined until the font has loaded. The text shows in the default font until then. */
export function useOswald() {
  const [isLoaded] = useFonts(fonts);
  return isLoaded ? "Oswald-SemiBold" : undefined;
}
