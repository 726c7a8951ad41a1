import { phone } from "../simulatedPhone/phone";
import type { BackButton } from "./types";

export const backButton: BackButton = { onPress: phone.back.onPress, setGoBack: phone.back.setGoBack };
