export type HapticPulse = "impactLight" | "impactMedium" | "impactHeavy";

/** Plays one short haptic pulse, unless the user has turned touch feedback off. Does nothing in browsers. */
export type Pulse = (type: HapticPulse) => void;
