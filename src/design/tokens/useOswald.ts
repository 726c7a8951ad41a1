import { Oswald_600SemiBold } from "@expo-google-fonts/oswald/600SemiBold";
import { useFonts } from "expo-font";

const fonts = { "Oswald-SemiBold": Oswald_600SemiBold };

/** The font family of numbers and codes, or none until it has loaded: the text shows in the default font meanwhile. */
export function useOswald() {
  const [isLoaded] = useFonts(fonts);
  return isLoaded ? "Oswald-SemiBold" : undefined;
}
