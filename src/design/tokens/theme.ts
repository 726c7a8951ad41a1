import type { TextStyle } from "react-native";
import { designSystem } from "./designSystem";

type TextVariantStyle = Pick<TextStyle, "fontWeight" | "letterSpacing"> & { fontSize: number; lineHeight: number };

/** Checks each style and keeps their names, which `keyof` needs. */
const variants = <Name extends string>(styles: Record<Name, TextVariantStyle>) => styles;

export const textVariants = variants({
  displayLarge: { fontSize: 92, lineHeight: 104, fontWeight: "600" },
  displayMedium: { fontSize: 38, lineHeight: 44, fontWeight: "800" },
  displaySmall: { fontSize: 34, lineHeight: 44, fontWeight: "600" },
  headlineLarge: { fontSize: 28, lineHeight: 36, fontWeight: "600" },
  headlineMedium: { fontSize: 22, lineHeight: 32, fontWeight: "700", letterSpacing: -0.26 },
  headlineSmall: { fontSize: 20, lineHeight: 28, fontWeight: "600" },
  titleLarge: { fontSize: 17, lineHeight: 24, fontWeight: "600" },
  titleMedium: { fontSize: 15, lineHeight: 24, fontWeight: "600", letterSpacing: -0.23 },
  titleSmall: { fontSize: 13, lineHeight: 20, fontWeight: "600" },
  bodyLarge: { fontSize: 17, lineHeight: 25, fontWeight: "400" },
  bodyMedium: { fontSize: 15, lineHeight: 24, fontWeight: "400", letterSpacing: -0.23 },
  bodySmall: { fontSize: 13, lineHeight: 20, fontWeight: "400" },
  bodySmaller: { fontSize: 12, lineHeight: 20, fontWeight: "400" },
  labelLarge: { fontSize: 13, lineHeight: 20, fontWeight: "500" },
  labelMedium: { fontSize: 12, lineHeight: 16, fontWeight: "500" },
  labelSmall: { fontSize: 11, lineHeight: 16, fontWeight: "500" },
  buttonLabel: { fontSize: 15, lineHeight: 24, fontWeight: "600" },
  iconFallback: { fontSize: 17, lineHeight: 17 },
  teamLogoFallback: { fontSize: 24, lineHeight: 40 },
});

export type TextVariant = keyof typeof textVariants;

export const appTheme = {
  name: "kivoTheme",
  colors: {
    ...designSystem.colors,
    mainBackground: designSystem.colors.gray8,
    primaryText: designSystem.colors.gray1,
  },
  spacing: {
    s0: 0,
    s2: 2,
    s3: 3,
    s4: 4,
    s6: 6,
    s8: 8,
    s10: 10,
    s12: 12,
    s14: 14,
    s16: 16,
    s18: 18,
    s20: 20,
    s22: 22,
    s24: 24,
    s26: 26,
    s28: 28,
    s30: 30,
    s32: 32,
    s34: 34,
    s36: 36,
    s38: 38,
    s40: 40,
    s42: 42,
    s44: 44,
    s46: 46,
    s48: 48,
    s56: 56,
    s64: 64,
    s80: 80,
    s96: 96,
  },
  borderRadii: {
    r2: 2,
    r4: 4,
    r6: 6,
    r8: 8,
    r10: 10,
    r12: 12,
    r16: 16,
    r20: 20,
    r22: 22,
    r24: 24,
    r26: 26,
    r32: 32,
    r36: 36,
    r38: 38,
    r40: 40,
    r48: 48,
    r64: 64,
    r96: 96,
  },
  breakpoints: { phone: 0, tablet: 768 },
  textVariants,
};

export type Theme = typeof appTheme;
export type ThemeColor = keyof Theme["colors"];
