import { outline } from "./Drawing";

export const CollapseCornersIcon = outline("M9 4v5H4M20 9h-5V4M15 20v-5h5M4 15h5v5", [24, 24], "gray1");
