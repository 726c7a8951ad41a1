import { outline } from "./Drawing";

export const CloseThin = outline("M3.5 3.5l9 9M12.5 3.5l-9 9", [16, 16], "gray5", 1.25);
