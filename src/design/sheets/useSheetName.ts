import type { ComponentRef, Ref } from "react";
import type { View } from "react-native";

/** Phones read a sheet's first words when it opens. */
export const useSheetName = (_label?: string): Ref<ComponentRef<typeof View>> => null;
