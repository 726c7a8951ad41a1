import { type TextStyle, useColorScheme } from "react-native";
import { designSystem } from "../../tokens/designSystem";

const { gray8, white } = designSystem.colors;

export const toolbarStyle = {};

export const pickerStyle: TextStyle = { backgroundColor: "#2B2B2E" };

/** Android lists the items in a dialog that follows the device's colour scheme. */
export const useItemColor = (): string => (useColorScheme() === "dark" ? white : gray8);
