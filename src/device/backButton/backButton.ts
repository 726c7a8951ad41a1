import { BackHandler } from "react-native";
import type { BackButton } from "./types";

export const backButton: BackButton = {
  onPress: (handler) => {
    const subscription = BackHandler.addEventListener("hardwareBackPress", handler);
    return () => subscription.remove();
  },
  // On phones the navigation kit listens to the button by itself.
  setGoBack: () => {},
};
