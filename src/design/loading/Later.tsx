import { useDeferredValue } from "react";
import { View, type ViewProps } from "react-native";

/**
 * Keeps the place of its children, which `style` must give a size, and draws them in the pauses of whatever is more
 * urgent: a scrolling list doesn't wait for them.
 */
export function Later({ children, ...place }: ViewProps) {
  const isDue = useDeferredValue(true, false);
  return <View {...place}>{isDue ? children : null}</View>;
}
