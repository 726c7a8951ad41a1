import { AndroidHaptics, ImpactFeedbackStyle, impactAsync, performAndroidHapticsAsync } from "expo-haptics";
import { isAndroid } from "../platform/platform";
import type { HapticPulse, Pulse } from "./types";

const ios: Record<HapticPulse, ImpactFeedbackStyle> = {
  impactLight: ImpactFeedbackStyle.Light,
  impactMedium: ImpactFeedbackStyle.Medium,
  impactHeavy: ImpactFeedbackStyle.Heavy,
};

// These respect the system's touch feedback setting.
const android: Record<HapticPulse, AndroidHaptics> = {
  impactLight: AndroidHaptics.Keyboard_Tap,
  impactMedium: AndroidHaptics.Virtual_Key,
  impactHeavy: AndroidHaptics.Long_Press,
};

export const pulse: Pulse = (type) => {
  const played = isAndroid ? performAndroidHapticsAsync(android[type]) : impactAsync(ios[type]);
  played.catch(() => {}); // some devices have no vibration motor
};
