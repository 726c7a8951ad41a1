import { all } from "@shopify/restyle/dist/restyleFunctions";
import { use } from "react";
import { type StyleProp, StyleSheet } from "react-native";
import { BreakpointWidthContext } from "../tokens/KivoThemeProvider";
import { appTheme } from "../tokens/theme";

/** Restyle's function that turns one prop into a style, such as `padding="s16"` into `{ padding: 16 }`. */
type StyleFunction = { property: string; func(props: object, context: object): object };

type ThemedStyles = {
  isThemed: Record<string, true | undefined>;
  getStyle: (themedProps: object, width: number) => object;
};

/**
 * Returns the names of Restyle's props, and a cached function that turns a set of these props into a style. Restyle's
 * own composition copies all its functions for every component, which takes milliseconds.
 */
export function createThemedStyles(...additional: StyleFunction[]): ThemedStyles {
  const functions = new Map(
    [...(all.flat() as StyleFunction[]), ...additional].map(({ property, func }) => [property, func]),
  );
  const buildStyle = (themedProps: object, width: number) => {
    const context = { theme: appTheme, dimensions: { width, height: 0 } };
    return Object.assign({}, ...Object.keys(themedProps).map((name) => functions.get(name)?.(themedProps, context)));
  };
  const styles = new Map<string, object>();
  return {
    isThemed: Object.fromEntries([...functions.keys()].map((name) => [name, true])),
    getStyle(themedProps, width) {
      const key = width + JSON.stringify(themedProps);
      const style = styles.get(key) ?? StyleSheet.create({ themed: buildStyle(themedProps, width) }).themed;
      styles.set(key, style);
      return style;
    },
  };
}

type Props = { style?: StyleProp<object> };

/**
 * Replaces Restyle's props with a style. Its own components do that too, but each of them subscribes to the window's
 * size, which slows lists down.
 */
export function useThemedProps<GivenProps extends Props>(
  { isThemed, getStyle }: ThemedStyles,
  { style, ...props }: GivenProps,
) {
  const width = use(BreakpointWidthContext);
  const otherProps: Record<string, unknown> = {};
  const themedProps: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(props)) {
    if (!isThemed[name]) otherProps[name] = value;
    else if (value !== undefined) themedProps[name] = value;
  }
  const themedStyle = getStyle(themedProps, width);
  return { ...otherProps, style: style ? [themedStyle, style] : themedStyle };
}
