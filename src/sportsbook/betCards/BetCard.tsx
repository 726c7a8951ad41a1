import { ShareIcon } from "../../design/icons/ShareIcon";
import { Box, Row } from "../../design/primitives/Box";
import type { BadgeStatus } from "../../design/primitives/badgeStatus";
import { StatusBadge } from "../../design/primitives/StatusBadge";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { common } from "../../design/tokens/common";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import type { DotStatus } from "../../sports/scoreboard/progressDots";
import { type BetSummaryProps, BetSummarySection } from "./BetSummarySection";
import { ProgressDots } from "./ProgressDots";

export type BetCardProps = {
  title: string;
  subTitle: string;
  titleColor?: ColorName;
  subTitleColor?: ColorName;
  status?: BadgeStatus;
  /** One for each leg; a single one isn't shown. */
  progressDots?: readonly DotStatus[];
  summary: BetSummaryProps;
  footer?: string;
  outerBorderColor?: ColorName;
  shareIconInHeader?: boolean;
  /** Opens the bet, wherever the card is pressed. */
  onPress?: () => void;
  /** Without it nothing can be shared. */
  onSharePress?: () => void;
  testID?: string;
};

function ShareButton({ isRound = false, onPress }: { isRound?: boolean; onPress?: () => void }) {
  const { t } = useTranslation("bets");
  if (!onPress) return null;
  return (
    <Touchable role="button" aria-label={t("share_bet")} testID="shareBet" hitSlop={12} onPress={onPress}>
      {isRound ? (
        <Box
          width={32}
          height={32}
          borderRadius="r16"
          backgroundColor="gray6"
          alignItems="center"
          justifyContent="center"
        >
          <ShareIcon color={designSystem.colors.gray1} />
        </Box>
      ) : (
        <ShareIcon />
      )}
    </Touchable>
  );
}

/** The frame of a placed bet. */
export function BetCard({
  title,
  subTitle,
  titleColor = "gray1",
  subTitleColor = "gray2",
  status,
  progressDots = [],
  summary,
  footer,
  outerBorderColor = "gray6",
  shareIconInHeader = false,
  onPress,
  onSharePress,
  testID,
}: BetCardProps) {
  const line = <Box height={1} backgroundColor={summary.betSummarySeparatorColour ?? "gray7"} />;
  const texts = (
    <Box gap="s2">
      <Text variant="titleMedium" numberOfLines={1} color={titleColor}>
        {title}
      </Text>
      <Text variant="bodySmall" numberOfLines={1} color={subTitleColor}>
        {subTitle}
      </Text>
      {progressDots.length > 1 ? <ProgressDots dots={progressDots} /> : null}
    </Box>
  );
  const card = (
    <Box borderWidth={1} borderColor={outerBorderColor} borderRadius="r10" overflow="hidden">
      <Row alignItems="center" gap="s12" padding="s12">
        {onPress ? (
          <Touchable role="button" onPress={onPress} style={common.flex}>
            {texts}
          </Touchable>
        ) : (
          <Box flex={1}>{texts}</Box>
        )}
        {status ? <StatusBadge status={status} /> : null}
        {shareIconInHeader ? <ShareButton isRound onPress={onSharePress} /> : null}
      </Row>
      {line}
      <BetSummarySection {...summary} testID={testID} />
      {footer ? (
        <>
          {line}
          <Row alignItems="center" justifyContent="space-between" paddingHorizontal="s12" paddingVertical="s8">
            <Text variant="labelMedium" color="gray3">
              {footer}
            </Text>
            {shareIconInHeader ? null : <ShareButton onPress={onSharePress} />}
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
