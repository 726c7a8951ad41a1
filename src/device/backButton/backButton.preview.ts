import { phone } from "../simulatedPhone/phone";
import type { BackButton } from "./types";

const { onPress, setGoBack } = phone.back;

export const backButton: BackButton = {
  onPress,
  // An empty handler replaces the previous one and the default.
  disable: () => onPress(() => {}),
  setGoBack,
};
