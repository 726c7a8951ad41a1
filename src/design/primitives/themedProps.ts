import { all } from "@shopify/restyle/dist/restyleFunctions";
import { use } from "react";
import { type StyleProp, StyleSheet } from "react-native";
import { ReachedBreakpoint } from "../tokens/KivoThemeProvider";
import { appTheme } from "../tokens/theme";

type StyleFunction = { property: string; func(themed: object, by: object): object };
type Names = { isThemed: Record<string, true | undefined>; styleOf: (themed: object, width: number) => object };

/**
 * The props that take the theme's names, and the style that each set of them makes. It is worked out once. The kit's own
 * way to put them together copies all for each of them, which takes milliseconds.
 */
export function createThemedNames(...more: StyleFunction[]): Names {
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

/** Puts a style in the place of the themed props. Restyle's own components each listen to the window, which holds up lists. */
export function useThemedProps<Given extends Props>({ isThemed, styleOf }: Names, { style, ...props }: Given) {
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
