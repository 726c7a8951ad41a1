import { Oswald_600SemiBold } from "@expo-google-fonts/oswald/600SemiBold";
import { useEffect } from "react";
import { nameFont } from "./fonts/nameFont";

export function useOswald(): string | undefined {
  // In a browser the font's module is its address.
  useEffect(() => nameFont("Oswald-SemiBold", Oswald_600SemiBold), []);
  return "Oswald-SemiBold, System";
}
