/** 1.15 * 100 is a hair below 115; fifteen digits hold every cent and drop that hair. */
const inCents = (dollars: number) => Number((dollars * 100).toPrecision(15));

/** Whole cents, halves rounded up. Adding 0 makes 0 of -0, which would read "-$0". */
export const toCents = (dollars: number) => Math.round(inCents(dollars)) + 0;
export const toDollars = (cents: number) => cents / 100;

/** 0.3 for 0.1 and 0.2. A negative amount is taken away. */
export const sum = (...amounts: number[]) => toDollars(amounts.reduce((total, amount) => total + toCents(amount), 0));

/** Whether an amount goes beyond a limit, if only by a cent. */
export const exceeds = (amount: number, limit: number) => toCents(amount) > toCents(limit);

/**
 * Shares an amount out: each room takes in its turn what fits, and what is left comes last. The shares add up to the
 * amount, to the cent.
 */
export function share(amount: number, rooms: number[]) {
  let left = toCents(amount);
  const shares = rooms.map((room) => {
    const taken = Math.max(0, Math.min(left, toCents(room)));
    left -= taken;
    return toDollars(taken);
  });
  return [...shares, toDollars(left)];
}

/** An amount cut down to whole cents; a missing one is 0. */
export function toFraction(amount: number | string | null | undefined) {
  const dollars = typeof amount === "string" ? Number.parseFloat(amount) : amount;
  return toDollars(Math.floor(inCents(dollars || 0)));
}
