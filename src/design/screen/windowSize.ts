import { Dimensions, useWindowDimensions } from "react-native";

const { width, height } = Dimensions.get("window");

/** Measured once at the start, so that compact layouts don't change while they are in use. */
export const isSmallScreen = width <= 375 || height <= 667;

/** True for phones in landscape, and for laptops at a zoom of 200%. */
export const useIsShortWindow = (minHeight = 560) => useWindowDimensions().height < minHeight;

/** The smallest window widths of "xs", "sm", "md" and "lg". A narrower window is "xxs". */
const BREAKPOINTS = [360, 768, 992, 1200];

type Counts = readonly [xxs: number, xs: number, sm: number, md: number, lg: number];

/** Returns the count for the window's width. */
export function useResponsiveColumnCount(counts: Counts) {
  const { width } = useWindowDimensions();
  const reached = BREAKPOINTS.filter((breakpoint) => width >= breakpoint);
  return counts[reached.length];
}
