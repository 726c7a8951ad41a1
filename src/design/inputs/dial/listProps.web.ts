import type { ViewProps, ViewStyle } from "react-native";
import type { DialState } from "./items";

const steps: Record<string, number | undefined> = { ArrowLeft: -1, ArrowDown: -1, ArrowRight: 1, ArrowUp: 1 };

/**
 * Returns the props of the dial's list. The browser snaps it to its items. For keyboards and screen readers it is a
 * slider.
 */
export const getListProps = ({ label, titles, selectedIndex, moveBy }: DialState): ViewProps => ({
  style: { scrollSnapType: "x mandatory" } as ViewStyle,
  role: "slider",
  tabIndex: 0,
  "aria-label": label,
  "aria-valuemin": 0,
  "aria-valuemax": titles.length - 1,
  "aria-valuenow": selectedIndex,
  "aria-valuetext": titles[selectedIndex],
  onKeyDown(event) {
    const step = steps[event.nativeEvent.key];
    if (!step) return;
    event.preventDefault();
    moveBy(step);
  },
});

/** The style of each item. */
export const snapStyle = { scrollSnapAlign: "center" } as ViewStyle;
