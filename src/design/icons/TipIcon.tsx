import { filledIcon } from "./createIcon";

/** The pointer of a speech bubble, apex up. */
export const TipIcon = filledIcon("M8.62 1.31a2 2 0 0 1 2.76 0L20 10H0z", [20, 10], "gray5");
