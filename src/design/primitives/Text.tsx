import type { createText } from "@shopify/restyle";
import type { ComponentProps, PropsWithChildren } from "react";
import { Text as PlainText } from "react-native";
import { common } from "../tokens/common";
import { type TextVariant, type Theme, textVariants } from "../tokens/theme";
import { createThemedStyles, useThemedProps } from "./themedProps";

export type TextProps = Omit<ComponentProps<ReturnType<typeof createText<Theme>>>, "allowFontScaling">;

const themedStyles = createThemedStyles({
  property: "variant",
  func: ({ variant }: { variant: TextVariant }) => ({ ...textVariants.bodyMedium, ...textVariants[variant] }),
});

const equallyWideDigits: TextProps["fontVariant"] = ["tabular-nums"];

/**
 * The app's text. It ignores the system's font size, and its digits have equal widths, so that amounts, odds and scores
 * don't shift while they change.
 */
export const Text = ({ variant = "bodyMedium", color = "gray1", ...props }: TextProps) => (
  // The variant comes first, so that the other props can override it.
  <PlainText
    // Android announces only changes of texts with this prop. React Native's texts ignore `aria-live`.
    accessibilityLiveRegion={props["aria-live"] || props.role === "alert" ? "polite" : undefined}
    {...useThemedProps(themedStyles, { variant, color, fontVariant: equallyWideDigits, ...props })}
    allowFontScaling={false}
  />
);

/**
 * A part of a `Text`, in the same style. Use it for a part that changes or disappears, or if a list recycles its row: a browser's
 * translation replaces the page's text nodes, and React can then neither update nor remove a text that isn't its element's only child.
 */
export const TextPart = ({ children }: PropsWithChildren) => <PlainText allowFontScaling={false}>{children}</PlainText>;

export const ScreenReaderText = (props: TextProps) => <Text {...props} style={common.visuallyHidden} />;

export const TextAnchor = ({ children }: PropsWithChildren) => (
  <Text fontSize={14} textDecorationLine="underline">
    {children}
  </Text>
);
