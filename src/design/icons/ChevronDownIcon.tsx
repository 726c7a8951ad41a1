import { outline } from "./Drawing";

export const ChevronDownIcon = outline("M6 9l6 6 6-6", [24, 24], "gray2");
