import { Oswald_600SemiBold } from "@expo-google-fonts/oswald/600SemiBold";
import { useEffect } from "react";
import type { TextStyle } from "react-native";

const addedFamilies = new Set<string>();

/**
 * Adds a font to the page. The browser fetches its file when a text first uses it, and shows the text in another font
 * until then. Unlike a font that a script loads, a font from a CSS rule also appears in captured pictures.
 */
function addFont(family: string, address: unknown) {
  if (addedFamilies.has(family) || typeof document === "undefined") return;
  addedFamilies.add(family);
  const style = document.createElement("style");
  style.textContent = `@font-face {
    font-family: "${family}";
    font-weight: 100 900;
    font-display: swap;
    src: url("${address}");
  }`;
  document.head.append(style);
}

const displayFont: TextStyle = { fontFamily: "gamay-extrabold, System", fontWeight: "800" };

export function useDisplayFont(): TextStyle {
  useEffect(() => addFont("gamay-extrabold", require("./fonts/gamay-extrabold.woff2")), []);
  return displayFont;
}

export function useOswald(): string | undefined {
  // In browsers the font's module is its URL.
  useEffect(() => addFont("Oswald-SemiBold", Oswald_600SemiBold), []);
  return "Oswald-SemiBold, System";
}
