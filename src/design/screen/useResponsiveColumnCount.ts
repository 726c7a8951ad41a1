import { useWindowDimensions } from "react-native";

/** The window widths from which "xs", "sm", "md" and "lg" hold. Below them all, on the smallest phones, it is "xxs". */
const BREAKPOINTS = [360, 768, 992, 1200];

type Counts = readonly [xxs: number, xs: number, sm: number, md: number, lg: number];

export function useResponsiveColumnCount(counts: Counts) {
  const { width } = useWindowDimensions();
  return counts[BREAKPOINTS.filter((breakpoint) => width >= breakpoint).length];
}
