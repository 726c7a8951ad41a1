import { useFonts } from "expo-font";
import type { TextStyle } from "react-native";

const fonts = { "gamay-extrabold": require("./fonts/gamay-extrabold.ttf") };

/** The typeface of promotions' titles: English letters, digits and signs in one heavy weight. */
export function useDisplayFont(): TextStyle {
  const [isLoaded] = useFonts(fonts);
  // Android would look for a second, bold file of the family.
  return isLoaded ? { fontFamily: "gamay-extrabold", fontWeight: "normal" } : { fontWeight: "800" };
}
