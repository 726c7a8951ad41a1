import { outline } from "./Drawing";

/** An arrow that leaves its box. */
export const ShareIcon = outline("M8 10V1.75M5 4.25l3-2.75 3 2.75M4.5 7H3.25v7.25h9.5V7H11.5", [16, 16], "gray3", 1.5);
