import type { Pulse } from "./types";

export const pulse: Pulse = () => {};
