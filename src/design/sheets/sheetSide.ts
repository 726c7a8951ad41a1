import { common } from "../tokens/common";
import { appTheme } from "../tokens/theme";

/** The room at both sides of a sheet: on tablets and in browsers it keeps the width of a phone's. */
export const sheetSide = (width: number) =>
  width >= appTheme.breakpoints.tablet ? (width - common.narrow.maxWidth) / 2 : 0;
