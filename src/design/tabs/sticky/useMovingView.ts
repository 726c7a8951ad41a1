import { useStickyTabs } from "../useStickyTabs";
import { onWheel } from "./onWheel";

/** Props of an animated view that goes away as the focused list scrolls. A wheel over it scrolls that list. */
export function useMovingView() {
  const { smoothScrollHeaderStyleBelowTabsPullToRefresh, scrollY, tabListRefs, focusedTab, headerTimeline } =
    useStickyTabs();
  return {
    ref: headerTimeline.addView,
    style: smoothScrollHeaderStyleBelowTabsPullToRefresh,
    ...onWheel((distance) => tabListRefs.get(focusedTab.current)?.scrollTo(Math.max(scrollY.value + distance, 0))),
  };
}
