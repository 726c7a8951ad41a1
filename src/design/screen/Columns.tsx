import { Children, type ReactNode } from "react";
import { View } from "react-native";
import { useResponsiveColumnCount } from "./windowSize";

/** One count for each breakpoint, from the narrowest windows to the widest. */
const COLUMN_COUNTS = [1, 1, 2, 2, 2] as const;

/** Returns how many cards or rows fit side by side. */
export const useColumnCount = () => useResponsiveColumnCount(COLUMN_COUNTS);

type Props = { children: ReactNode };

/** Puts cards or rows side by side where the window has room for two. */
export function Columns({ children }: Props) {
  const width = useColumnCount() > 1 ? "49%" : "100%";
  return (
    <View style={{ flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between" }}>
      {Children.map(children, (child) => (
        <View style={{ width }}>{child}</View>
      ))}
    </View>
  );
}
