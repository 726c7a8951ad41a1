import type { TextStyle, ViewStyle } from "react-native";
import { type ColorName, designSystem } from "../../tokens/designSystem";

export type Shape = "rect" | "pill" | "square" | "circle";
export type Size = "xs" | "s" | "m" | "l";
export type Hierarchy = "primary" | "secondary" | "tertiary";
export type Variant = "emphasis" | "light" | "danger" | "alert";

const padding = (paddingHorizontal: number, paddingVertical: number): ViewStyle => ({
  paddingHorizontal,
  paddingVertical,
});

const rounded = (borderRadius: number, paddingHorizontal: number, paddingVertical: number): ViewStyle => ({
  borderRadius,
  paddingHorizontal,
  paddingVertical,
});

/** For a button with an icon, whose size doesn't depend on its content. */
const fixedSize = (size: number, borderRadius: number, paddingVertical: number): ViewStyle => ({
  width: size,
  height: size,
  ...rounded(borderRadius, 4, paddingVertical),
});

/** There is no design for a large pill. */
export const containerStyles: Record<Size, Record<Shape, ViewStyle>> = {
  xs: { pill: rounded(24, 10, 4), rect: rounded(8, 10, 4), square: fixedSize(28, 8, 4), circle: fixedSize(28, 14, 4) },
  s: { pill: rounded(24, 12, 8), rect: rounded(10, 16, 8), square: fixedSize(36, 10, 8), circle: fixedSize(36, 18, 8) },
  m: {
    pill: rounded(24, 16, 10),
    rect: rounded(12, 16, 10),
    square: fixedSize(44, 12, 12),
    circle: fixedSize(44, 22, 12),
  },
  l: { pill: {}, rect: rounded(14, 16, 14), square: fixedSize(52, 14, 14), circle: fixedSize(52, 26, 14) },
};

/** Keeps the button's height while the spinner replaces its label. */
export const loadingPaddings: Record<Size, Record<Shape, ViewStyle>> = {
  xs: { pill: padding(20, 8), rect: padding(20, 8), square: padding(6, 6), circle: padding(6, 6) },
  s: { pill: padding(22, 10), rect: padding(16, 10), square: padding(10, 10), circle: padding(10, 10) },
  m: { pill: padding(24, 12), rect: padding(16, 12), square: padding(12, 12), circle: padding(12, 12) },
  l: { pill: {}, rect: padding(16, 14), square: padding(14, 14), circle: padding(14, 14) },
};

export const labelStyles: Record<Size, TextStyle> = {
  xs: { fontSize: 12, lineHeight: 20 },
  s: { fontSize: 13, lineHeight: 20, letterSpacing: -0.08 },
  m: { fontSize: 15, lineHeight: 24, letterSpacing: -0.23 },
  l: { fontSize: 17, lineHeight: 24, letterSpacing: -0.43 },
};

export const spinnerSizes: Record<Size, number> = { xs: 12, s: 16, m: 20, l: 24 };

/** A button is "active" while the choice that it represents is selected. */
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

type LabelState = { disabled: boolean; active: boolean };

export function getBackgroundColor(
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

export function getLabelColor(hierarchy: Hierarchy, variant: Variant | undefined, state: LabelState) {
  const colors = hierarchies[hierarchy];
  if (state.active) return colors.activeLabel;
  if (state.disabled) return colors.disabledLabel;
  return (variant && variants[variant].label) || colors.label;
}

export function getSpinnerColors(hierarchy: Hierarchy, isDisabled: boolean) {
  // A disabled primary button is as dark as a secondary one, and the dark spinner of white buttons would hardly show on it.
  const { arc, track } = hierarchies[hierarchy === "primary" && isDisabled ? "secondary" : hierarchy].spinner;
  return { color: designSystem.colors[arc], secondaryColor: designSystem.colors[track] };
}
