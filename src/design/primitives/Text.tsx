import { createText } from "@shopify/restyle";
import type { ComponentProps } from "react";
import type { Theme } from "../tokens/theme";

const ThemedText = createText<Theme>();

export type TextProps = Omit<ComponentProps<typeof ThemedText>, "allowFontScaling">;

const evenDigits: TextProps["fontVariant"] = ["tabular-nums"];

/**
 * The app's text. It keeps its size whatever font size the system is set to, and amounts, odds and scores their width
 * while they change.
 */
export const Text = ({ color = "gray1", ...props }: TextProps) => (
  <ThemedText color={color} fontVariant={evenDigits} {...props} allowFontScaling={false} />
);
