export type HapticPulse = "impactLight" | "impactMedium" | "impactHeavy";

/** One short pulse that the finger feels, unless the user has turned touch feedback off. Browsers give none. */
export type Pulse = (type: HapticPulse) => void;
