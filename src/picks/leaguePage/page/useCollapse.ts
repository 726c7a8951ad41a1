import { useLayoutEffect } from "react";
import { useAnimatedStyle } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { SCREEN_NAV_BAR_HEIGHT } from "../../../design/screen/ScreenNavBar";
import { useStickyTabs } from "../../../design/tabs/useStickyTabs";
import { EVENT_HEADER_HERO_IMAGE_HEIGHT } from "./ImageWithGradient";

/** How the page gives way as its lists scroll: an event's picture goes, all but the strip behind the bar. */
export function useCollapse(hasHeader: boolean) {
  const { top } = useSafeAreaInsets();
  const { updateHeaderHeight, headerOffset, scrollY } = useStickyTabs();
  const height = hasHeader ? EVENT_HEADER_HERO_IMAGE_HEIGHT - top - SCREEN_NAV_BAR_HEIGHT : 0;
  useLayoutEffect(() => updateHeaderHeight(height), [updateHeaderHeight, height]);

  const headerOverlayStyle = useAnimatedStyle(() => ({ opacity: height > 0 ? headerOffset.value / height : 0 }));
  const separatorStyles = useAnimatedStyle(() => ({ opacity: Math.min(Math.max(scrollY.value, 0), 1) }));
  return { translationDistance: height + top + SCREEN_NAV_BAR_HEIGHT, headerOverlayStyle, separatorStyles };
}
