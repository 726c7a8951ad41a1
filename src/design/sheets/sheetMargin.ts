import { common } from "../tokens/common";
import { appTheme } from "../tokens/theme";

/** Returns the margin at both sides of a sheet, which keeps it narrow in wide windows. */
export const sheetMargin = (width: number) =>
  width >= appTheme.breakpoints.tablet ? (width - common.narrow.maxWidth) / 2 : 0;
