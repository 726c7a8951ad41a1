import type { SbkBetSlipState, SgpPrice } from "./slip";

type Odds<Of = number> = Readonly<Record<string, Of>>;

/** The slip in version 9, which had five records instead of one for each price. */
type FormerSlip = Omit<SbkBetSlipState, "sgpPrices"> & {
  sgpOdds: Odds<number | false>;
  oddsChanges: Odds;
  sgpOddsChanges: Odds;
  agreedOdds: Odds;
};

/** Converts a slip that an earlier version of the app has stored. Slips before version 9 are dropped. */
export function migrateSlip(stored: unknown, version: number): Partial<SbkBetSlipState> {
  if (version !== 9) return {};
  const {
    options = {},
    sgpOdds = {},
    oddsChanges,
    sgpOddsChanges,
    agreedOdds = {},
    ...slip
  } = stored as Partial<FormerSlip>;
  const shownOdds: Odds = { ...oddsChanges, ...sgpOddsChanges };
  const getHistory = (key: string) => ({ shownOdds: shownOdds[key], agreedOdds: agreedOdds[key] ?? shownOdds[key] });
  const groups = Object.keys({ ...sgpOdds, ...agreedOdds }).filter((key) => !options[key]);
  return {
    ...slip,
    options: Object.fromEntries(Object.entries(options).map(([id, option]) => [id, { ...option, ...getHistory(id) }])),
    sgpPrices: Object.fromEntries(
      groups.map((key): [string, SgpPrice] => [
        key,
        { odds: sgpOdds[key] || 0, isConflicting: sgpOdds[key] === false, ...getHistory(key) },
      ]),
    ),
  };
}
