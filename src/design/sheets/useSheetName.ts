import type { ComponentRef, Ref } from "react";
import type { View } from "react-native";

/** Phones' screen readers announce a sheet by its first words. */
export const useSheetName = (_label?: string): Ref<ComponentRef<typeof View>> => null;
