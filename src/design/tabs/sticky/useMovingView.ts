import { useStickyTabs } from "../useStickyTabs";
import { onWheel } from "./onWheel";

export type MovingViewProps = {
  /** For lists that show above the header that they refresh: a pull takes the view down along. */
  followsPulls?: boolean;
};

/** Props of an animated view that goes away as the focused list scrolls. A wheel over it scrolls that list. */
export function useMovingView({ followsPulls = false }: MovingViewProps) {
  const {
    smoothScrollHeaderStyle,
    smoothScrollHeaderStyleBelowTabsPullToRefresh,
    scrollY,
    tabListRefs,
    focusedTab,
    headerTimeline,
  } = useStickyTabs();
  return {
    ref: headerTimeline.addView,
    style: followsPulls ? smoothScrollHeaderStyle : smoothScrollHeaderStyleBelowTabsPullToRefresh,
    ...onWheel((distance) => tabListRefs.get(focusedTab.current)?.scrollTo(Math.max(scrollY.value + distance, 0))),
  };
}
