import { useState } from "react";
import type { LayoutChangeEvent } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { ScreenReaderText } from "../../design/primitives/Text";
import type { ThemeColor } from "../../design/tokens/theme";
import { gridVariants } from "./gridVariants";
import { type MatchUp, MatchUpStatus } from "./MatchUpStatus";
import { PeriodColumn, PeriodStrip } from "./PeriodStrip";
import type { ScoreColumn } from "./scoreboard";

export type ScoreBoardGridProps = MatchUp & {
  breakdown?: ScoreColumn[];
  finalScoreColumns?: ScoreColumn[];
  /** The index of the column to scroll to. */
  activePeriodIndex?: number;
  backgroundColor?: ThemeColor;
  variant?: keyof typeof gridVariants;
};

const none: ScoreColumn[] = [];

const widthOf = ({ nativeEvent }: LayoutChangeEvent) => nativeEvent.layout.width;

/** Returns a team's row for screen readers: "BOS, 1 28, 2 31, T 59". */
function describeRow(team: string | undefined, columns: ScoreColumn[], side: "awayScore" | "homeScore") {
  const played = columns.filter((column) => column[side] !== undefined);
  return [team, ...played.map((column) => `${column.label ?? column.periodNumber} ${column[side]}`)].join(", ");
}

/** The table of a game: teams, periods and totals. */
export function ScoreBoardGrid({
  breakdown = none,
  finalScoreColumns = none,
  activePeriodIndex,
  backgroundColor,
  variant = "large",
  ...matchUp
}: ScoreBoardGridProps) {
  const [rowWidth, setRowWidth] = useState(0);
  const [totalsWidth, setTotalsWidth] = useState(0);
  const { fontSize, innerPadding, edgePadding, logoSize, periodSpaces, matchUpSpaces, minStripWidth } =
    gridVariants[variant];
  // The default grey is unreadable on the darkest background.
  const textColor = backgroundColor === "gray8" ? "gray2" : undefined;

  return (
    <Row
      width="100%"
      backgroundColor={backgroundColor}
      style={{ paddingHorizontal: edgePadding }}
      onLayout={(event) => setRowWidth(widthOf(event))}
    >
      <ScreenReaderText>
        {describeRow(matchUp.awayTeamShortCode, [...breakdown, ...finalScoreColumns], "awayScore")}
      </ScreenReaderText>
      <ScreenReaderText>
        {describeRow(matchUp.homeTeamShortCode, [...breakdown, ...finalScoreColumns], "homeScore")}
      </ScreenReaderText>
      <MatchUpStatus
        {...matchUp}
        maxMatchupWidth={rowWidth ? rowWidth - totalsWidth - 2 * edgePadding - minStripWidth : undefined}
        fontSize={fontSize}
        innerPadding={innerPadding}
        logoWidth={logoSize}
        logoHeight={logoSize}
        sizedBoxDimensions={matchUpSpaces}
        textColor={textColor}
      />
      <PeriodStrip
        breakdown={breakdown}
        activePeriodIndex={activePeriodIndex}
        variant={variant}
        textColor={textColor}
      />
      <Row paddingLeft={innerPadding} onLayout={(event) => setTotalsWidth(widthOf(event))}>
        {finalScoreColumns.map(({ periodNumber, awayScore, homeScore }, index) => (
          <Box key={periodNumber} paddingRight={index < finalScoreColumns.length - 1 ? innerPadding : "s0"}>
            <PeriodColumn
              highlighted
              periodLabel={periodNumber}
              awayScore={awayScore}
              homeScore={homeScore}
              fontSize={fontSize}
              fontWeight="700"
              sizedBoxDimensions={periodSpaces}
            />
          </Box>
        ))}
      </Row>
    </Row>
  );
}
