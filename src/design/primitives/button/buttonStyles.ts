import type { TextStyle, ViewStyle } from "react-native";
import { type ColorName, designSystem } from "../../tokens/designSystem";

export type Shape = "rect" | "pill" | "square" | "circle";
export type Size = "xs" | "s" | "m" | "l";
export type Hierarchy = "primary" | "secondary" | "tertiary";
export type Variant = "emphasis" | "light" | "danger" | "alert";

const padded = (paddingHorizontal: number, paddingVertical: number): ViewStyle => ({
  paddingHorizontal,
  paddingVertical,
});

const rounded = (borderRadius: number, horizontal: number, vertical: number): ViewStyle => ({
  borderRadius,
  ...padded(horizontal, vertical),
});

const fixed = (side: number, borderRadius: number, vertical: number): ViewStyle => ({
  width: side,
  height: side,
  ...rounded(borderRadius, 4, vertical),
});

/** There is no design for a large pill. */
export const containerStyles: Record<Size, Record<Shape, ViewStyle>> = {
  xs: { pill: rounded(24, 10, 4), rect: rounded(8, 10, 4), square: fixed(28, 8, 4), circle: fixed(28, 14, 4) },
  s: { pill: rounded(24, 12, 8), rect: rounded(10, 16, 8), square: fixed(36, 10, 8), circle: fixed(36, 18, 8) },
  m: { pill: rounded(24, 16, 10), rect: rounded(12, 16, 10), square: fixed(44, 12, 12), circle: fixed(44, 22, 12) },
  l: { pill: {}, rect: rounded(14, 16, 14), square: fixed(52, 14, 14), circle: fixed(52, 26, 14) },
};

/** Keeps the button's height while the spinner replaces its label. */
export const loadingPaddings: Record<Size, Record<Shape, ViewStyle>> = {
  xs: { pill: padded(20, 8), rect: padded(20, 8), square: padded(6, 6), circle: padded(6, 6) },
  s: { pill: padded(22, 10), rect: padded(16, 10), square: padded(10, 10), circle: padded(10, 10) },
  m: { pill: padded(24, 12), rect: padded(16, 12), square: padded(12, 12), circle: padded(12, 12) },
  l: { pill: {}, rect: padded(16, 14), square: padded(14, 14), circle: padded(14, 14) },
};

export const labelStyles: Record<Size, TextStyle> = {
  xs: { fontSize: 12, lineHeight: 20 },
  s: { fontSize: 13, lineHeight: 20, letterSpacing: -0.08 },
  m: { fontSize: 15, lineHeight: 24, letterSpacing: -0.23 },
  l: { fontSize: 17, lineHeight: 24, letterSpacing: -0.43 },
};

export const spinnerSizes: Record<Size, number> = { xs: 12, s: 16, m: 20, l: 24 };

type Colors = {
  background: ColorName;
  label: ColorName;
  disabledBackground?: ColorName;
  disabledLabel: ColorName;
  activeBackground?: ColorName;
  activeLabel: ColorName;
  pressedBackground?: ColorName;
  /** Covers the background while the button is pressed. */
  overlay?: ViewStyle;
  spinner: { arc: ColorName; track: ColorName };
};

const hierarchies: Record<Hierarchy, Colors> = {
  primary: {
    background: "white",
    label: "gray8",
    disabledBackground: "gray6",
    disabledLabel: "gray8",
    activeLabel: "gray8",
    overlay: { backgroundColor: "black", opacity: 0.2 },
    spinner: { arc: "gray8", track: "gray1" },
  },
  secondary: {
    background: "gray6",
    label: "white",
    disabledBackground: "gray6",
    disabledLabel: "gray8",
    activeBackground: "white",
    activeLabel: "gray8",
    overlay: { backgroundColor: designSystem.colors.white, opacity: 0.1 },
    spinner: { arc: "white", track: "gray4" },
  },
  tertiary: {
    background: "transparent",
    label: "white",
    disabledLabel: "gray5",
    activeBackground: "white",
    activeLabel: "gray8",
    pressedBackground: "gray6",
    spinner: { arc: "white", track: "gray6" },
  },
};

const variants: Record<Variant, { background?: ColorName; label?: ColorName }> = {
  emphasis: { background: "purple2" },
  light: { background: "gray5" },
  danger: { label: "red" },
  alert: { background: "red", label: "gray8" },
};

export const getPressedOverlay = (hierarchy: Hierarchy) => hierarchies[hierarchy].overlay;

type State = { disabled: boolean; active: boolean };

export function backgroundColor(
  hierarchy: Hierarchy,
  variant: Variant | undefined,
  disabled: boolean,
  pressed: boolean,
) {
  const colors = hierarchies[hierarchy];
  const name =
    (disabled && colors.disabledBackground) ||
    (pressed && colors.pressedBackground) ||
    (variant && variants[variant].background) ||
    colors.background;
  return designSystem.colors[name];
}

export function getActiveStyle(hierarchy: Hierarchy): ViewStyle {
  const { activeBackground } = hierarchies[hierarchy];
  return activeBackground ? { backgroundColor: designSystem.colors[activeBackground] } : {};
}

export function labelColor(hierarchy: Hierarchy, variant: Variant | undefined, state: State) {
  const colors = hierarchies[hierarchy];
  if (state.active) return colors.activeLabel;
  if (state.disabled) return colors.disabledLabel;
  return (variant && variants[variant].label) || colors.label;
}

export function getSpinnerColors(hierarchy: Hierarchy, isDisabled: boolean) {
  const { arc, track } = hierarchies[hierarchy === "primary" && isDisabled ? "secondary" : hierarchy].spinner;
  return { color: designSystem.colors[arc], secondaryColor: designSystem.colors[track] };
}
