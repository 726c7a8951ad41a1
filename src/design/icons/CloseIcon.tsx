import { outlineIcon } from "./createIcon";

export const CloseIcon = outlineIcon("M6 6l12 12M18 6L6 18", [24, 24], "gray1");

export const CloseThin = outlineIcon("M3.5 3.5l9 9M12.5 3.5l-9 9", [16, 16], "gray5", 1.25);
