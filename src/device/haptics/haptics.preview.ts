import { record } from "../recorder/recorder";
import type { Pulse } from "./types";

export const pulse: Pulse = (type) => record("haptics", "pulse", type);
