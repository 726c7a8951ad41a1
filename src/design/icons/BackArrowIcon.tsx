import { outlineIcon } from "./createIcon";

export const BackArrowIcon = outlineIcon("M20 12H4.5M11 5.5L4.5 12l6.5 6.5", [24, 24], "gray1");
