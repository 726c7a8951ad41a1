import { memo, useEffect, useRef, useState } from "react";
import { ScrollView, type ScrollViewInstance, StyleSheet, type TextStyle, View } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { SEPARATOR_HEIGHT } from "../../design/tokens/designSystem";
import type { ThemeColor } from "../../design/tokens/theme";
import { showScrollIndicator } from "../../device/platform/platform";
import { gridVariants, type PeriodSpaces, type ScrollMark } from "./gridVariants";
import type { ScoreColumn } from "./scoreboard";

type ColumnProps = {
  periodLabel?: string;
  awayScore?: number;
  homeScore?: number;
  /** Totals are highlighted. */
  highlighted?: boolean;
  minWidth?: number;
  fontSize: number;
  fontWeight: TextStyle["fontWeight"];
  sizedBoxDimensions: PeriodSpaces;
  textColor?: ThemeColor;
};

/** A column with the period's label, the away team's score and the home team's score. */
export const PeriodColumn = memo(function PeriodColumn({
  periodLabel = "",
  awayScore,
  homeScore,
  highlighted = false,
  minWidth = 16,
  fontSize,
  fontWeight,
  sizedBoxDimensions: { aboveLabel, belowLabel, betweenScores },
  textColor = "gray3",
}: ColumnProps) {
  const text = { variant: "labelMedium", fontSize, fontWeight } as const;
  const scoreColor = highlighted ? "gray1" : "gray2";
  // Overtimes and shoot-outs stand apart.
  const marginLeft = /OT|SO/.test(periodLabel) ? 8 : 0;
  return (
    <View aria-hidden style={{ alignItems: "flex-end", minWidth, marginLeft }}>
      <Text {...text} color={highlighted ? "gray1" : textColor} style={{ marginTop: aboveLabel }}>
        {periodLabel}
      </Text>
      <Text {...text} color={scoreColor} style={{ marginTop: belowLabel }}>
        {awayScore ?? "-"}
      </Text>
      <Text {...text} color={scoreColor} style={{ marginTop: betweenScores }}>
        {homeScore ?? "-"}
      </Text>
    </View>
  );
});

/** The approximate width of a column with its gap. */
const COLUMN_STEP = 24;

/** Marks an edge of the strip that hides more periods. Takes the same room when it is invisible. */
export const Seperator = ({ show, styles }: { show: boolean; styles: ScrollMark }) => (
  <Box
    width={SEPARATOR_HEIGHT}
    height={styles.height}
    marginTop={styles.marginTop}
    backgroundColor={styles.color}
    opacity={show ? 1 : 0}
  />
);

type Props = {
  breakdown: ScoreColumn[];
  activePeriodIndex?: number;
  variant: keyof typeof gridVariants;
  textColor?: ThemeColor;
};

/** The periods side by side. If they don't fit, they scroll, and a bar marks each edge that hides some. */
export const PeriodStrip = memo(function PeriodStrip({ breakdown, activePeriodIndex = -1, variant, textColor }: Props) {
  const { fontSize, columnWidth, periodSpaces, minStripWidth, scrollMark } = gridVariants[variant];
  const scroller = useRef<ScrollViewInstance>(null);
  const scrollState = useRef({ offset: 0, visibleWidth: 0, contentWidth: 0 });
  const [hidesBefore, setHidesBefore] = useState(false);
  const [hidesAfter, setHidesAfter] = useState(false);
  const [isLaidOut, setIsLaidOut] = useState(false);

  const updateScrollState = (change: Partial<typeof scrollState.current>) => {
    Object.assign(scrollState.current, change);
    const { offset, visibleWidth, contentWidth } = scrollState.current;
    setHidesBefore(offset > 0);
    setHidesAfter(contentWidth - visibleWidth - offset > 1);
    setIsLaidOut(contentWidth > 0 && visibleWidth > 0);
  };

  // The text beside the strip changes during the game, and with it the strip's width. If the last period was visible, it
  // stays so.
  const onResize = (newWidth: number) => {
    const { offset, visibleWidth, contentWidth } = scrollState.current;
    const wasAtEnd = offset > 0 && contentWidth - visibleWidth - offset <= 1;
    updateScrollState({ visibleWidth: newWidth });
    if (wasAtEnd) scroller.current?.scrollToEnd({ animated: false });
  };

  const { length } = breakdown;
  useEffect(() => {
    if (!isLaidOut || activePeriodIndex <= 0 || activePeriodIndex >= length) return;
    scroller.current?.scrollTo({ x: COLUMN_STEP * activePeriodIndex, animated: true });
  }, [isLaidOut, activePeriodIndex, length]);

  return (
    <>
      <Seperator show={hidesBefore} styles={scrollMark} />
      {/* Keeps the periods at the right while there is room for all. */}
      <Box flex={1} />
      <Box overflow="hidden" flexShrink={10} minWidth={minStripWidth}>
        <ScrollView
          ref={scroller}
          horizontal
          tabIndex={hidesBefore || hidesAfter ? 0 : undefined}
          showsHorizontalScrollIndicator={showScrollIndicator}
          scrollEventThrottle={16}
          onLayout={({ nativeEvent }) => onResize(nativeEvent.layout.width)}
          onContentSizeChange={(contentWidth) => updateScrollState({ contentWidth })}
          onScroll={({ nativeEvent }) => updateScrollState({ offset: nativeEvent.contentOffset.x })}
          contentContainerStyle={styles.columns}
        >
          {breakdown.map(({ label, awayScore, homeScore }) => (
            <PeriodColumn
              key={label}
              periodLabel={label}
              awayScore={awayScore}
              homeScore={homeScore}
              minWidth={columnWidth}
              fontSize={fontSize}
              fontWeight="400"
              sizedBoxDimensions={periodSpaces}
              textColor={textColor}
            />
          ))}
        </ScrollView>
      </Box>
      <Seperator show={hidesAfter} styles={scrollMark} />
    </>
  );
});

const styles = StyleSheet.create({ columns: { gap: 4, paddingHorizontal: 8 } });
