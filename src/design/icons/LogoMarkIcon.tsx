import { filledIcon } from "./createIcon";

/** The width and height of the box in which `LOGO_MARK_PATH` is drawn. */
export const LOGO_MARK_SIZE = 24;

export const LOGO_MARK_PATH =
  "M13.94 4.68A.9.9 0 0 0 12.35 3.94L5.4 12.43A.9.9 0 0 0 6.1 13.9H10.68a.35.35 0 0 1 .34.42l-.96 5A.9.9 0 0 0 11.65 20.06l6.95-8.49A.9.9 0 0 0 17.9 10.1H13.32a.35.35 0 0 1-.34-.42z";

export const LogoMarkIcon = filledIcon(LOGO_MARK_PATH, [LOGO_MARK_SIZE, LOGO_MARK_SIZE], "gray1");
