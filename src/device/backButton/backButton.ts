import { BackHandler } from "react-native";
import type { BackButton } from "./types";

function onPress(handler: () => void) {
  const subscription = BackHandler.addEventListener("hardwareBackPress", () => {
    handler();
    return true;
  });
  return () => subscription.remove();
}

export const backButton: BackButton = {
  onPress,
  // An empty handler replaces the previous one and the default.
  disable: () => onPress(() => {}),
  // React Navigation listens to the phone's back button itself.
  setGoBack: () => {},
};
