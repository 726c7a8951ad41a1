import { type ColorValue, PlatformColor } from "react-native";

export const systemFill: ColorValue | undefined = PlatformColor("systemFill");
