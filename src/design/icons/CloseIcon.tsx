import { outline } from "./Drawing";

export const CloseIcon = outline("M6 6l12 12M18 6L6 18", [24, 24], "gray1");
