import { all } from "@shopify/restyle/dist/restyleFunctions";
import { use } from "react";
import { type StyleProp, StyleSheet } from "react-native";
import { ReachedBreakpoint } from "../tokens/KivoThemeProvider";
import { appTheme } from "../tokens/theme";

type StyleFunction = { property: string; func(themed: object, by: object): object };
type ThemedStyles = { isThemed: Record<string, true | undefined>; styleOf: (themed: object, width: number) => object };

/**
 * Returns the props that accept names of the theme, and a cached function that turns a set of them into a style.
 * Restyle's own composition copies all these functions for every component, which takes milliseconds.
 */
export function createThemedStyles(...more: StyleFunction[]): ThemedStyles {
  const functions = new Map(
    [...(all.flat() as StyleFunction[]), ...more].map(({ property, func }) => [property, func]),
  );
  const buildStyle = (themed: object, width: number) => {
    const by = { theme: appTheme, dimensions: { width, height: 0 } };
    return Object.assign({}, ...Object.keys(themed).map((name) => functions.get(name)?.(themed, by)));
  };
  const styles = new Map<string, object>();
  return {
    isThemed: Object.fromEntries([...functions.keys()].map((name) => [name, true])),
    styleOf(themed, width) {
      const key = width + JSON.stringify(themed);
      const style = styles.get(key) ?? StyleSheet.create({ themed: buildStyle(themed, width) }).themed;
      styles.set(key, style);
      return style;
    },
  };
}

type Props = { style?: StyleProp<object> };

/**
 * Replaces the themed props with a style. Restyle's own components each subscribe to the window's size, which slows
 * lists down.
 */
export function useThemedProps<Given extends Props>({ isThemed, styleOf }: ThemedStyles, { style, ...props }: Given) {
  const width = use(ReachedBreakpoint);
  const own: Record<string, unknown> = {};
  const themed: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(props)) {
    if (!isThemed[name]) own[name] = value;
    else if (value !== undefined) themed[name] = value;
  }
  const named = styleOf(themed, width);
  return { ...own, style: style ? [named, style] : named };
}
