import { pulse } from "../../device/haptics/haptics";
import type { HapticPulse } from "../../device/haptics/types";

export const triggerHapticFeedback = (type?: HapticPulse) => pulse(type || "impactMedium");
