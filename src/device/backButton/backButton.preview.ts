import { phone } from "../simulatedPhone/phone";
import type { BackButton } from "./types";

const { onPress, setGoBack } = phone.back;

export const backButton: BackButton = {
  onPress,
  disable: () => onPress(() => {}),
  setGoBackOfSimulatedPhone: setGoBack,
};
