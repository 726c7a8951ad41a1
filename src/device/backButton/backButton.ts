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
  disable: () => onPress(() => {}),
  // React Navigation listens to the phone's back button itself.
  setGoBackOfSimulatedPhone: () => {},
};
