import type { ReactNode } from "react";
import { Box, Row } from "../../design/primitives/Box";
import { linkTo } from "../../design/primitives/linkTo";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { common } from "../../design/tokens/common";
import type { ColorName } from "../../design/tokens/designSystem";
import type { DotStatus } from "../../sports/scoreboard/progressDots";
import { type BetSummaryProps, BetSummarySection } from "./BetSummarySection";
import { ProgressDots } from "./ProgressDots";

export type BetCardProps = {
  title: string;
  subTitle: string;
  /** One for each leg; a single one isn't shown. */
  progressDots?: readonly DotStatus[];
  /** Stands beside the title. */
  badge?: ReactNode;
  summary: BetSummaryProps;
  footer?: ReactNode;
  /** Of the border and all lines, where the card doesn't stand on a screen's own ground. */
  lineColor?: ColorName;
  /** Opens the bet, wherever the card is pressed. */
  onPress?: () => void;
  /** The bet's own path. */
  path?: string;
  testID?: string;
};

/** The frame of a placed bet. */
export function BetCard({
  title,
  subTitle,
  progressDots = [],
  badge,
  summary,
  footer,
  lineColor,
  onPress,
  path,
  testID,
}: BetCardProps) {
  const line = <Box height={1} backgroundColor={lineColor ?? "gray7"} />;
  const texts = (
    <Box gap="s2">
      <Text variant="titleMedium" numberOfLines={1} color={summary.voidedColor ?? "gray1"}>
        {title}
      </Text>
      <Text variant="bodySmall" numberOfLines={1} color={summary.voidedColor ?? "gray2"}>
        {subTitle}
      </Text>
      {progressDots.length > 1 ? <ProgressDots dots={progressDots} /> : null}
    </Box>
  );
  const card = (
    <Box borderWidth={1} borderColor={lineColor ?? "gray6"} borderRadius="r10" overflow="hidden">
      <Row alignItems="center" gap="s12" padding="s12">
        {onPress ? (
          <Touchable {...(path ? linkTo(path) : { role: "button" })} onPress={onPress} style={common.flex}>
            {texts}
          </Touchable>
        ) : (
          <Box flex={1}>{texts}</Box>
        )}
        {badge}
      </Row>
      {line}
      <BetSummarySection {...summary} betSummarySeparatorColour={lineColor} testID={testID} />
      {footer ? (
        <>
          {line}
          <Row alignItems="center" justifyContent="space-between" paddingHorizontal="s12" paddingVertical="s8">
            {footer}
          </Row>
        </>
      ) : null}
    </Box>
  );
  if (!onPress) return card;
  // The whole card takes presses, but its texts are the button: the one for sharing stands inside.
  return (
    <Touchable accessible={false} focusable={false} onPress={onPress}>
      {card}
    </Touchable>
  );
}
