import { type PropsWithChildren, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useAnimatedStyle, useDerivedValue, useSharedValue } from "react-native-reanimated";
import { SCREEN_NAV_BAR_HEIGHT } from "../screen/ScreenNavBar";
import { designSystem } from "../tokens/designSystem";
import { createHeaderTimeline } from "./sticky/headerTimeline";
import { useHeaderDrag } from "./sticky/useHeaderDrag";
import { type StickyTabs, StickyTabsContext, type TabList } from "./useStickyTabs";

type Props = PropsWithChildren<{
  /** The height that scrolls away at first. Change it through `updateHeaderHeight`. */
  headerHeight?: number;
}>;

/**
 * Connects a screen's header with its top tabs and their lists, so that the header scrolls away with the focused list.
 */
export function StickyTabsProvider({ headerHeight: firstHeaderHeight = SCREEN_NAV_BAR_HEIGHT, children }: Props) {
  const [headerHeight, updateHeaderHeight] = useState(firstHeaderHeight);
  const scrollY = useSharedValue(0);
  const headerOffset = useDerivedValue(() => Math.min(Math.max(scrollY.value, 0), headerHeight), [headerHeight]);
  const currentFocusedTabHeight = useSharedValue(0);
  const panValue = useSharedValue(0);
  const isAnimatingPanHandler = useSharedValue(false);
  const panGesture = useHeaderDrag({ scrollY, currentFocusedTabHeight, panValue, isAnimatingPanHandler });

  const smoothScrollHeaderStyle = useAnimatedStyle(
    () => ({ ...above, transform: [{ translateY: -Math.min(scrollY.value, headerHeight) }] }),
    [headerHeight],
  );
  const smoothScrollHeaderStyleBelowTabsPullToRefresh = useAnimatedStyle(() => ({
    ...above,
    transform: [{ translateY: -headerOffset.value }],
  }));

  const [headerTimeline] = useState(createHeaderTimeline);
  // In a layout effect, so that it changes in the same frame as the tabs below the header.
  useLayoutEffect(() => headerTimeline.setReach(headerHeight), [headerTimeline, headerHeight]);

  const [tabListRefs] = useState(() => new Map<string, TabList>());
  const focusedTab = useRef("");
  const listHeight = useRef(0);
  const isActivelyScrolling = useRef(false);

  const value = useMemo((): StickyTabs => {
    const scrollToOffsetForAllLists = () => {
      const shift = headerOffset.value;
      for (const [key, list] of tabListRefs) {
        if (key === focusedTab.current || list.isRefreshing) continue;
        const offset = Math.max(list.offset.value, 0);
        // Once the header is gone, each list keeps its own scroll position.
        const isAligned = shift < headerHeight ? offset === shift : offset >= shift;
        if (!isAligned) list.scrollTo(shift);
      }
    };
    return {
      headerHeight,
      updateHeaderHeight,
      scrollY,
      headerOffset,
      currentFocusedTabHeight,
      smoothScrollHeaderStyle,
      smoothScrollHeaderStyleBelowTabsPullToRefresh,
      headerTimeline,
      panGesture,
      panValue,
      isAnimatingPanHandler,
      tabListRefs,
      focusedTab,
      listHeight,
      isActivelyScrolling,
      scrollToOffsetForAllLists,
      tabListeners: {
        tabPress: (event) => {
          if (isActivelyScrolling.current || isAnimatingPanHandler.value) event.preventDefault();
          else scrollToOffsetForAllLists();
        },
        swipeStart: scrollToOffsetForAllLists,
      },
    };
  }, [
    headerHeight,
    scrollY,
    headerOffset,
    currentFocusedTabHeight,
    smoothScrollHeaderStyle,
    smoothScrollHeaderStyleBelowTabsPullToRefresh,
    headerTimeline,
    panGesture,
    panValue,
    isAnimatingPanHandler,
    tabListRefs,
  ]);
  return <StickyTabsContext value={value}>{children}</StickyTabsContext>;
}

const above = { position: "absolute", zIndex: designSystem.zIndex.zIndex1 } as const;
