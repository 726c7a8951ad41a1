import { memo } from "react";
import { type TextStyle, View } from "react-native";
import { Text } from "../../design/primitives/Text";
import type { ThemeColor } from "../../design/tokens/theme";
import type { ColumnSpaces } from "./gridVariants";

type Props = {
  periodLabel?: string;
  awayScore?: number;
  homeScore?: number;
  /** For totals. */
  highlighted?: boolean;
  minWidth?: number;
  fontSize: number;
  fontWeight: TextStyle["fontWeight"];
  sizedBoxDimensions: ColumnSpaces;
  textColor?: ThemeColor;
};

/** One period: its label over the away team's score over the home team's. */
export const PeriodColumn = memo(function PeriodColumn({
  periodLabel = "",
  awayScore,
  homeScore,
  highlighted = false,
  minWidth = 16,
  fontSize,
  fontWeight,
  sizedBoxDimensions: { top, middle, bottom },
  textColor = "gray3",
}: Props) {
  const text = { variant: "labelMedium", fontSize, fontWeight } as const;
  const scoreColor = highlighted ? "gray1" : "gray2";
  // Overtimes and shoot-outs stand apart.
  const marginLeft = /OT|SO/.test(periodLabel) ? 8 : 0;
  return (
    <View aria-hidden style={{ alignItems: "flex-end", minWidth, marginLeft }}>
      <Text {...text} color={highlighted ? "gray1" : textColor} style={{ marginTop: top }}>
        {periodLabel}
      </Text>
      <Text {...text} color={scoreColor} style={{ marginTop: middle }}>
        {awayScore ?? "-"}
      </Text>
      <Text {...text} color={scoreColor} style={{ marginTop: bottom }}>
        {homeScore ?? "-"}
      </Text>
    </View>
  );
});
