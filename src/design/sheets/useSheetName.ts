import type { ComponentRef, Ref } from "react";
import type { View } from "react-native";

/**
 * Names a sheet for screen readers in browsers. Does nothing on phones, whose screen readers announce a sheet by its first
 * words.
 */
export const useSheetName = (_label?: string): Ref<ComponentRef<typeof View>> => null;
