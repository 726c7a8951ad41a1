import { Children, type ReactNode } from "react";
import { View } from "react-native";
import { useResponsiveColumnCount } from "./useResponsiveColumnCount";

/** How many cards or rows stand side by side where a phone shows them one below another. */
export const useColumns = () => useResponsiveColumnCount([1, 1, 2, 2, 2]);

type Props = { children: ReactNode };

/** Puts cards or rows side by side where the window has room for two. */
export function Columns({ children }: Props) {
  const width = useColumns() > 1 ? "49%" : "100%";
  return (
    <View style={{ flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between" }}>
      {Children.map(children, (child) => (
        <View style={{ width }}>{child}</View>
      ))}
    </View>
  );
}
