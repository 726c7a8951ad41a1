import { useSource } from "../../foundation/source";
import { type OddsFormat, userSettings } from "../../session/account/userSettings";

type Format = (typeof OddsFormat)[keyof typeof OddsFormat];

/** "+150": what a stake of 100 wins. "-200": what has to be staked to win 100. */
const convertDecimalToAmerican = (odds: number) =>
  odds < 2 ? `-${Math.round(100 / (odds - 1))}` : `+${Math.round((odds - 1) * 100)}`;

/** The text of a decimal price: "1.91x" or "-110". Without a price there is none, nor an American one for no winnings. */
export function formatOdds(format: Format, odds: number | null | undefined, decimals = 2) {
  if (!odds) return "";
  if (format !== "AMERICAN") return `${odds.toFixed(decimals)}x`;
  return odds > 1 ? convertDecimalToAmerican(odds) : "";
}

/** As the user likes to read odds. */
export const useOddsFormat = () => useSource(userSettings, ({ odds_format }) => odds_format);

export const useFormatOdds = (odds: number | null | undefined, decimals = 2) =>
  formatOdds(useOddsFormat(), odds, decimals);
