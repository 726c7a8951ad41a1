import { composeRestyleFunctions } from "@shopify/restyle";
import { use } from "react";
import type { StyleProp } from "react-native";
import { ReachedBreakpoint } from "../tokens/KivoThemeProvider";
import { appTheme } from "../tokens/theme";

type Functions = Parameters<typeof composeRestyleFunctions>[0];
type Names = { isThemed: Record<string, true | undefined>; styleOf: (themed: object, width: number) => object };

/** The props that take the theme's names, and the style that each set of them makes. It is worked out once. */
export function createThemedNames(functions: object[]): Names {
  const { propertiesMap, buildStyle } = composeRestyleFunctions(functions as Functions);
  const styles = new Map<string, object>();
  return {
    isThemed: propertiesMap,
    styleOf(themed, width) {
      const key = width + JSON.stringify(themed);
      const style = styles.get(key) ?? buildStyle(themed, { theme: appTheme, dimensions: { width, height: 0 } });
      styles.set(key, style);
      return style;
    },
  };
}

type Props = { style?: StyleProp<object>; variant?: unknown };

/** Puts a style in the place of the themed props. Restyle's own components each listen to the window, which holds up lists. */
export function useThemedProps<Given extends Props>({ isThemed, styleOf }: Names, { style, ...props }: Given) {
  const width = use(ReachedBreakpoint);
  const own: Record<string, unknown> = {};
  // What a variant says comes first, so that the other props may say otherwise.
  const themed: Record<string, unknown> = isThemed.variant ? { variant: props.variant ?? "defaults" } : {};
  for (const [name, value] of Object.entries(props)) {
    if (!isThemed[name]) own[name] = value;
    else if (value !== undefined) themed[name] = value;
  }
  const named = styleOf(themed, width);
  return { ...own, style: style ? [named, style] : named };
}
