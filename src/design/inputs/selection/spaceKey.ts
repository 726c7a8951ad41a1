import type { PressableProps } from "react-native";

/** For what is ticked or switched: what makes the space bar press it. Phones do that by themselves. */
export const pressedBySpace = (_press: () => void): PressableProps => ({});
