export type DialState = {
  label: string;
  titles: readonly string[];
  selectedIndex: number;
  /** Moves the dial by this many items. */
  moveBy: (step: number) => void;
};

/** The width of every item. The dial always stops at a multiple of it. */
export const ITEM_WIDTH = 64;

/** Returns the index of the item nearest to the centre, even while the dial is dragged beyond its ends. */
export function centredIndex(offset: number, count: number) {
  "worklet";
  return Math.max(0, Math.min(Math.round(offset / ITEM_WIDTH), count - 1));
}
