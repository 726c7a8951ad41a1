import type { HeaderScrollAnimation } from "../useStickyTabs";

/** Does nothing on phones, where the header already moves in the same frame as the list. */
export const createHeaderScrollAnimation = (): HeaderScrollAnimation => ({
  addView: () => {},
  setScroller: () => {},
  setDistance: () => {},
});
