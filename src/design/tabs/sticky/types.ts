/** Moves the header with the focused list where scripts would do it a frame too late. */
export type HeaderTimeline = {
  /** Takes a view that moves with the header, as its `ref` does. */
  addView: (view: unknown) => void;
  setScroller: (scroller: unknown) => void;
  /** How far the header goes. */
  setReach: (height: number) => void;
};
