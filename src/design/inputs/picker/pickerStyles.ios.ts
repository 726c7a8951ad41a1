import { PlatformColor, type TextStyle } from "react-native";
import { designSystem } from "../../tokens/designSystem";

export const toolbarStyle = { backgroundColor: PlatformColor("systemFill") };

export const pickerStyle: TextStyle = toolbarStyle;

export const useItemColor = (): string => designSystem.colors.white;
