import type { FlatListProps } from "react-native";
import type { DialState } from "./items";
import { ITEM_WIDTH } from "./items";

/**
 * Returns the props of the dial's list. It stops almost at once and snaps to the nearest item. Screen readers move it
 * by one item at a time.
 */
export const getListProps = ({ label, titles, selectedIndex, moveBy }: DialState) =>
  ({
    snapToInterval: ITEM_WIDTH,
    decelerationRate: 0.0001,
    accessible: true,
    accessibilityRole: "adjustable",
    accessibilityLabel: label,
    accessibilityValue: { text: titles[selectedIndex] },
    accessibilityActions: [{ name: "increment" }, { name: "decrement" }],
    onAccessibilityAction: ({ nativeEvent }) => moveBy(nativeEvent.actionName === "increment" ? 1 : -1),
  }) satisfies Partial<FlatListProps<unknown>>;

/** Only browsers need a style on each item to snap to it. */
export const snapStyle = {};
