/** The width of every item, and the step by which the dial snaps. */
export const ITEM_WIDTH = 64;

/** The item nearest to the centre at a scroll offset, also while the strip is dragged beyond its ends. */
export function centredIndex(offset: number, count: number) {
  "worklet";
  return Math.max(0, Math.min(Math.round(offset / ITEM_WIDTH), count - 1));
}
