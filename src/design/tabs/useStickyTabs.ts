import { type ComponentProps, createContext, type RefObject, useContext } from "react";
import { Gesture, type LegacyPanGesture } from "react-native-gesture-handler";
import type Animated from "react-native-reanimated";
import { makeMutable, type SharedValue } from "react-native-reanimated";
import type { HeaderTimeline } from "./sticky/types";

/** One tab's list, as the other tabs and the header know it. */
export type TabList = {
  /** How far it has scrolled. */
  offset: SharedValue<number>;
  isRefreshing: boolean;
  scrollTo: (offset: number) => void;
};

type MovingStyle = ComponentProps<typeof Animated.View>["style"];

export type StickyTabs = {
  /** How much of the header scrolls away. The row of tabs below it stays. */
  headerHeight: number;
  updateHeaderHeight: (height: number) => void;
  /** How far the focused tab's list has scrolled. */
  scrollY: SharedValue<number>;
  /** How far the header has scrolled away. */
  headerOffset: Readonly<SharedValue<number>>;
  /** How far the focused tab's list can scroll. */
  currentFocusedTabHeight: SharedValue<number>;

  /** The header's movement with an indicator of refreshing above it: a pulled list takes it down along. */
  smoothScrollHeaderStyle: MovingStyle;
  /** The header's movement with an indicator of refreshing below the tabs: it never leaves its place downwards. */
  smoothScrollHeaderStyleBelowTabsPullToRefresh: MovingStyle;

  headerTimeline: HeaderTimeline;

  /** Dragging the header scrolls the focused tab's list. */
  panGesture: LegacyPanGesture;
  /** The offset that a drag on the header asks of the list, negated. */
  panValue: SharedValue<number>;
  /** Whether a drag on the header, or the fling after it, moves the list. */
  isAnimatingPanHandler: SharedValue<boolean>;

  tabListRefs: Map<string, TabList>;
  focusedTab: RefObject<string>;
  /** The height of the tallest list so far, for those still to come. */
  listHeight: RefObject<number>;
  /** Whether a list runs on after a flick. */
  isActivelyScrolling: RefObject<boolean>;
  /** Brings the lists of the other tabs to where the header is, so that it stands still when the tab changes. */
  scrollToOffsetForAllLists: () => void;
  /** For the navigator's `screenListeners`. */
  tabListeners: {
    tabPress: (event: { preventDefault: () => void }) => void;
    swipeStart: () => void;
  };
};

const nothing = () => {};

/** For lists and headers that stand outside a provider: nothing moves. */
const still: StickyTabs = {
  headerHeight: 0,
  updateHeaderHeight: nothing,
  scrollY: makeMutable(0),
  headerOffset: makeMutable(0),
  currentFocusedTabHeight: makeMutable(0),
  smoothScrollHeaderStyle: {},
  smoothScrollHeaderStyleBelowTabsPullToRefresh: {},
  headerTimeline: { addView: nothing, setScroller: nothing, setReach: nothing },
  panGesture: Gesture.Pan(),
  panValue: makeMutable(0),
  isAnimatingPanHandler: makeMutable(false),
  tabListRefs: new Map(),
  focusedTab: { current: "" },
  listHeight: { current: 0 },
  isActivelyScrolling: { current: false },
  scrollToOffsetForAllLists: nothing,
  tabListeners: { tabPress: nothing, swipeStart: nothing },
};

export const StickyTabsContext = createContext(still);

export const useStickyTabs = () => useContext(StickyTabsContext);

/** The same, for what a screen needs for its header and its row of tabs. */
export const useStickyTabsAnimation = useStickyTabs;
