import { Oswald_600SemiBold } from "@expo-google-fonts/oswald/600SemiBold";
import { useEffect } from "react";

let isNamed = false;

/**
 * The browser fetches the font when a text first asks for it; the font's module is its address there. A rule in the
 * page, unlike a font that a script adds, also reaches captured pictures.
 */
function nameFont() {
  if (isNamed || typeof document === "undefined") return;
  isNamed = true;
  const style = document.createElement("style");
  style.textContent = `@font-face {
    font-family: "Oswald-SemiBold";
    font-weight: 100 900;
    font-display: swap;
    src: url("${Oswald_600SemiBold}");
  }`;
  document.head.append(style);
}

export function useOswald(): string | undefined {
  useEffect(nameFont, []);
  return "Oswald-SemiBold, System";
}
