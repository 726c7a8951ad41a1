import type { SbkBetSlipState, SgpPrice } from "./slip";

/** Odds by option id, or by the key of several selections of one event. */
type OddsByKey<Value = number> = Readonly<Record<string, Value>>;

/** The slip in version 9, which had five records instead of one for each price. */
type FormerSlip = Omit<SbkBetSlipState, "sgpPrices"> & {
  sgpOdds: OddsByKey<number | false>;
  oddsChanges: OddsByKey;
  sgpOddsChanges: OddsByKey;
  agreedOdds: OddsByKey;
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
  const shownOdds: OddsByKey = { ...oddsChanges, ...sgpOddsChanges };
  const getHistory = (key: string) => ({ shownOdds: shownOdds[key], agreedOdds: agreedOdds[key] ?? shownOdds[key] });
  const sameGameKeys = Object.keys({ ...sgpOdds, ...agreedOdds }).filter((key) => !options[key]);
  return {
    ...slip,
    options: Object.fromEntries(Object.entries(options).map(([id, option]) => [id, { ...option, ...getHistory(id) }])),
    sgpPrices: Object.fromEntries(
      sameGameKeys.map((key): [string, SgpPrice] => [
        key,
        { odds: sgpOdds[key] || 0, isConflicting: sgpOdds[key] === false, ...getHistory(key) },
      ]),
    ),
  };
}
