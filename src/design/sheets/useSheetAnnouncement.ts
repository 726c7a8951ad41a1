import type { ComponentRef, Ref } from "react";
import type { View } from "react-native";

/**
 * Makes screen readers announce a sheet in browsers. Does nothing on phones, whose screen readers announce a sheet by its
 * first words.
 */
export const useSheetAnnouncement = (_label?: string): Ref<ComponentRef<typeof View>> => null;
