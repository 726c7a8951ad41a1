import { type createText, textRestyleFunctions } from "@shopify/restyle";
import type { ComponentProps } from "react";
import { Text as PlainText } from "react-native";
import type { Theme } from "../tokens/theme";
import { createThemedNames, useThemedProps } from "./themedProps";

export type TextProps = Omit<ComponentProps<ReturnType<typeof createText<Theme>>>, "allowFontScaling">;

const names = createThemedNames(textRestyleFunctions);

const evenDigits: TextProps["fontVariant"] = ["tabular-nums"];

/**
 * The app's text. It keeps its size whatever font size the system is set to, and amounts, odds and scores their width
 * while they change.
 */
export const Text = ({ color = "gray1", ...props }: TextProps) => (
  <PlainText {...useThemedProps(names, { color, fontVariant: evenDigits, ...props })} allowFontScaling={false} />
);
