import { useEffect, useState } from "react";
import { Keyboard } from "react-native";
import { isAndroid } from "../../device/platform/platform";

/** Android moves the tab bar up with its keyboard, so there it hides until the keyboard has gone. */
export function useTabBarVisibility() {
  const [isVisible, setIsVisible] = useState(true);
  useEffect(() => {
    if (!isAndroid) return;
    const listeners = [
      Keyboard.addListener("keyboardDidShow", () => setIsVisible(false)),
      Keyboard.addListener("keyboardDidHide", () => setIsVisible(true)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isVisible;
}
