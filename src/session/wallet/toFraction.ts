/** An amount cut down to whole cents; a missing one is 0. */
export function toFraction(amount: number | string | null | undefined) {
  const dollars = typeof amount === "string" ? Number.parseFloat(amount) : amount;
  // 0.29 * 100 is a hair below 29; fifteen digits hold every cent and drop that hair.
  return Math.floor(Number(((dollars || 0) * 100).toPrecision(15))) / 100;
}
