import { useFocusEffect } from "@react-navigation/native";
import { useCallback } from "react";
import { backButton } from "../device/backButton/backButton";

/** Makes Android's back button do nothing while the calling screen is in front. */
export const usePreventAndroidBackNavigation = (enabled = true) =>
  useFocusEffect(useCallback(() => (enabled ? backButton.ignore() : undefined), [enabled]));
