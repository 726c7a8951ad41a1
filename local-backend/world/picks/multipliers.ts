/** Multipliers if every pick is right, by the number of picks. */
export const perfectMultipliers: Record<number, number> = { 1: 1, 2: 3, 3: 6, 4: 10, 5: 20, 6: 35 };
/** The guaranteed multiplier for first place in a group, by the number of picks. */
export const groupPrizeMultipliers: Record<number, number> = { 2: 2, 3: 3, 4: 4, 5: 5, 6: 6 };
/** The multipliers of Dynamic play: `[5][4]` applies if four of five picks are right. */
export const dynamicMultipliersTable: Record<number, Record<number, number>> = {
  2: { 2: 2 },
  3: { 2: 1, 3: 3 },
  4: { 3: 1.5, 4: 6 },
  5: { 3: 0.5, 4: 2, 5: 10 },
  6: { 4: 0.5, 5: 2.5, 6: 25 },
};

/** The highest multiplier of an entry without boosted lines. */
export const highestRegularMultiplier = Math.max(...Object.values(perfectMultipliers));
