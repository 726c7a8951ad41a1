import { useSource } from "../../foundation/ports";
import { type OddsFormat, userSettings } from "../../session/account/userSettings";

type Format = (typeof OddsFormat)[keyof typeof OddsFormat];

/** "+150" means that a stake of 100 wins 150, "-200" that it takes a stake of 200 to win 100. */
const convertDecimalToAmerican = (odds: number) =>
  odds < 2 ? `-${Math.round(100 / (odds - 1))}` : `+${Math.round((odds - 1) * 100)}`;

/** Formats decimal odds as "1.91x" or "-110". Returns an empty text without odds, and for American odds that win nothing. */
export function formatOdds(format: Format, odds: number | null | undefined, decimals = 2) {
  if (!odds) return "";
  if (format !== "AMERICAN") return `${odds.toFixed(decimals)}x`;
  return odds > 1 ? convertDecimalToAmerican(odds) : "";
}

export const useOddsFormat = () => useSource(userSettings, ({ odds_format }) => odds_format);

export const useFormatOdds = (odds: number | null | undefined, decimals = 2) =>
  formatOdds(useOddsFormat(), odds, decimals);
