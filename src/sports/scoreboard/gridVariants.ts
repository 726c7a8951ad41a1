import type { DimensionValue } from "react-native";
import type { Theme, ThemeColor } from "../../design/tokens/theme";

type Spacing = keyof Theme["spacing"];

/** The vertical gaps in a period's column. */
export type PeriodSpaces = { aboveLabel: number; belowLabel: number; betweenScores: number };

/** The vertical gaps in the column with the teams. */
export type MatchUpSpaces = { aboveAwayTeam: number; betweenTeams: number; belowHomeTeam: number };

/** The bar at an edge of the periods that shows that there are more to scroll to. */
export type ScrollMark = { height: DimensionValue; marginTop: Spacing; color: ThemeColor };

type GridVariant = {
  fontSize: number;
  /** Between the columns of the teams, the periods and the totals. */
  innerPadding: Spacing;
  /** At the table's left and right edge. A number, because the widths are calculated with it. */
  edgePadding: number;
  columnWidth: number;
  logoSize: number;
  periodSpaces: PeriodSpaces;
  matchUpSpaces: MatchUpSpaces;
  /** The width that the periods keep beside long team names. If they need more, they scroll. */
  minStripWidth: number;
  scrollMark: ScrollMark;
};

/** The sizes of the table in a card ("small") and on its own ("large"). */
export const gridVariants: Record<"small" | "large", GridVariant> = {
  small: {
    fontSize: 12,
    innerPadding: "s10",
    edgePadding: 12,
    columnWidth: 16,
    logoSize: 16,
    periodSpaces: { aboveLabel: 2, belowLabel: 8, betweenScores: 8 },
    matchUpSpaces: { aboveAwayTeam: 8, betweenTeams: 8, belowHomeTeam: 2 },
    minStripWidth: 52,
    scrollMark: { height: "94.5%", marginTop: "s2", color: "gray5" },
  },
  large: {
    fontSize: 13,
    innerPadding: "s8",
    edgePadding: 16,
    columnWidth: 18,
    logoSize: 20,
    periodSpaces: { aboveLabel: 2, belowLabel: 10, betweenScores: 10 },
    matchUpSpaces: { aboveAwayTeam: 8, betweenTeams: 6, belowHomeTeam: 0 },
    minStripWidth: 56,
    scrollMark: { height: "100%", marginTop: "s0", color: "divider" },
  },
};
