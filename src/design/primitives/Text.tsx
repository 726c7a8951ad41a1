import type { createText } from "@shopify/restyle";
import type { ComponentProps } from "react";
import { Text as PlainText } from "react-native";
import { type TextVariant, type Theme, textVariants } from "../tokens/theme";
import { createThemedNames, useThemedProps } from "./themedProps";

export type TextProps = Omit<ComponentProps<ReturnType<typeof createText<Theme>>>, "allowFontScaling">;

const names = createThemedNames({
  property: "variant",
  func: ({ variant }: { variant: TextVariant }) => ({ ...textVariants.bodyMedium, ...textVariants[variant] }),
});

const evenDigits: TextProps["fontVariant"] = ["tabular-nums"];

/**
 * The app's text. It keeps its size whatever font size the system is set to, and amounts, odds and scores their width
 * while they change.
 */
export const Text = ({ variant = "bodyMedium", color = "gray1", ...props }: TextProps) => (
  // The variant comes first, so that the other props may say otherwise.
  <PlainText
    {...useThemedProps(names, { variant, color, fontVariant: evenDigits, ...props })}
    allowFontScaling={false}
  />
);
