import { isWeb } from "../../device/platform/platform";

const colors = {
  transparent: "transparent",
  gray10: "#1E1F22",
  gray9: "#787C85",
  gray8: "#101114",
  gray7: "#191A1F",
  gray6: "#202126",
  gray5: "#2F3038",
  gray4: "#43444F",
  gray3: "#6D707C",
  gray2: "#959AA6",
  gray1: "#EDEFF3",
  white: "#FFFFFF",
  white1: "#EDEFF3",
  green: "#15D115",
  green1: "#55DD67",
  successGreen: "#1ED760",
  red: "#FA052E",
  red1: "#DE1135",
  red2: "#F53C58",
  redError: "#E33156",
  purple: "#9F0CCC",
  purple1: "#C93EF4",
  purple2: "#D95CFF",
  purple3: "#CF51F5",
  liliac: "#C06EF7",
  magenta: "#D240FF",
  inflated: "#F43DC1",
  pink1100: "#3F0923",
  brandPrimary: "#B40DE7",
  bonusBlue: "#0571FF",
  lightBlue: "#3DF1F4",
  darkBlue: "#2A4778",
  edgeBlue: "#4288FF",
  utilityError: "#FA052E",
  warning: "#EB9500",
  special: "#34E6F7",
  surge: "#F964D7",
  boosted: "#F9F224",
  xTwitter: "#000000",
  facebook: "#1877F2",
  divider: "#222326",
  orange: "#FA6938",
  boostedRocket: "#333100",
  edgeLockshield: "#051C42",
  teal1200: "#03292B",
} as const;

const shareGradients = {
  whatsapp: ["#0DBE2B", "#5CF676"],
  instagram: ["#6828D3", "#EA2A7E", "#F8BA3D"],
} as const;

const zIndex = {
  zIndexNegative2: -2,
  zIndexNegative1: -1,
  zIndex0: 0,
  zIndex1: 1,
  zIndex2: 2,
  zIndex3: 3,
  zIndex4: 4,
  zIndex100: 100,
} as const;

export const designSystem = { colors, shareGradients, zIndex };

/** A colour's name, as themed props take it. */
export type ColorName = keyof typeof colors;

/** The hairline between rows, in points. */
export const SEPARATOR_HEIGHT = 0.33;

/** The font size in text fields. Safari on iPhones zooms in on those with less than 16. */
export const FIELD_FONT_SIZE = isWeb ? 16 : 15;

/** "#FF0000" and 0.5 -> "rgba(255,0,0,0.5)". */
export function withOpacity(color: string, alpha: number | string) {
  const [red, green, blue] = (color.match(/[0-9a-z]{2}/gi) ?? []).map((pair) => Number.parseInt(pair, 16));
  return `rgba(${red},${green},${blue},${alpha})`;
}
