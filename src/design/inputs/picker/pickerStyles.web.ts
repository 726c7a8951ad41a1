import type { TextStyle } from "react-native";
import { designSystem } from "../../tokens/designSystem";

const { gray5, gray8, white } = designSystem.colors;

export const toolbarStyle = {};

// The browser renders the list itself. `colorScheme` makes it dark, so that the white items can be read.
export const pickerStyle = {
  colorScheme: "dark",
  height: 48,
  paddingHorizontal: 12,
  borderWidth: 1,
  borderColor: gray5,
  borderRadius: 10,
  backgroundColor: gray8,
  color: white,
  fontSize: 16,
} as TextStyle;

/** A hook because the colour depends on the device's colour scheme on Android. */
export const useItemColor = (): string => white;
