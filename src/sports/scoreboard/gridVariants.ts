import type { DimensionValue } from "react-native";
import type { Theme, ThemeColor } from "../../design/tokens/theme";

type Spacing = keyof Theme["spacing"];

/** The vertical gaps in a column. */
export type ColumnSpaces = { top: number; middle: number; bottom: number };

export type EdgeBar = { height: DimensionValue; marginTop: Spacing; color: ThemeColor };

type GridVariant = {
  fontSize: number;
  innerPadding: Spacing;
  outerPadding: number;
  columnWidth: number;
  logoSize: number;
  /** Above the label, below it, and between the scores. */
  periodSpaces: ColumnSpaces;
  /** Above the away team, between the teams, and below the home team. */
  matchUpSpaces: ColumnSpaces;
  stripWidth: number;
  edgeBar: EdgeBar;
};

/** The sizes of the table in a card ("small") and on its own ("large"). */
export const gridVariants: Record<"small" | "large", GridVariant> = {
  small: {
    fontSize: 12,
    innerPadding: "s10",
    outerPadding: 12,
    columnWidth: 16,
    logoSize: 16,
    periodSpaces: { top: 2, middle: 8, bottom: 8 },
    matchUpSpaces: { top: 8, middle: 8, bottom: 2 },
    stripWidth: 52,
    edgeBar: { height: "94.5%", marginTop: "s2", color: "gray5" },
  },
  large: {
    fontSize: 13,
    innerPadding: "s8",
    outerPadding: 16,
    columnWidth: 18,
    logoSize: 20,
    periodSpaces: { top: 2, middle: 10, bottom: 10 },
    matchUpSpaces: { top: 8, middle: 6, bottom: 0 },
    stripWidth: 56,
    edgeBar: { height: "100%", marginTop: "s0", color: "divider" },
  },
};
