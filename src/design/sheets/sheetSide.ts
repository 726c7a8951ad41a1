import { appTheme } from "../tokens/theme";

const WIDEST = 600;

/** The room at both sides of a sheet: on tablets and in browsers it keeps the width of a phone's. */
export const sheetSide = (width: number) => (width >= appTheme.breakpoints.tablet ? (width - WIDEST) / 2 : 0);
