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
  ignore: () => onPress(() => {}),
  // On phones the navigation kit listens to the button by itself.
  setGoBack: () => {},
};
