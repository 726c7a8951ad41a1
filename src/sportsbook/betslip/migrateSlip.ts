import type { SbkBetSlipState, SgpPrice } from "./slip";

type Odds<Of = number> = Readonly<Record<string, Of>>;

/** The slip as version 9 stored it, with what belongs to one price in five records. */
type FormerSlip = Omit<SbkBetSlipState, "sgpPrices"> & {
  sgpOdds: Odds<number | false>;
  oddsChanges: Odds;
  sgpOddsChanges: Odds;
  agreedOdds: Odds;
};

/** The slip that an earlier version of the app has stored, as far back as version 9. */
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
  const pastOf = (key: string) => ({ shownOdds: shownOdds[key], agreedOdds: agreedOdds[key] ?? shownOdds[key] });
  const groups = Object.keys({ ...sgpOdds, ...agreedOdds }).filter((key) => !options[key]);
  return {
    ...slip,
    options: Object.fromEntries(Object.entries(options).map(([id, option]) => [id, { ...option, ...pastOf(id) }])),
    sgpPrices: Object.fromEntries(
      groups.map((key): [string, SgpPrice] => [
        key,
        { odds: sgpOdds[key] || 0, isConflicting: sgpOdds[key] === false, ...pastOf(key) },
      ]),
    ),
  };
}
