import type { ReactNode } from "react";
import { ShareIcon } from "../../design/icons/shareIcons";
import { VoidedIcon } from "../../design/icons/voidedIcons";
import { Box, Row } from "../../design/primitives/Box";
import { linkProps } from "../../design/primitives/linkProps";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { common } from "../../design/tokens/common";
import type { ColorName } from "../../design/tokens/designSystem";
import { Share } from "../../device/share/share";
import { useTranslation } from "../../foundation/texts/texts";
import { type BetSummaryProps, BetSummarySection } from "./BetSummarySection";
import { DotStatus } from "./progressDots";

const colors: Record<Exclude<DotStatus, "voided">, ColorName> = { open: "gray5", won: "green", lost: "red" };

/** A coloured dot for the result of each leg. */
export const ProgressDots = ({ dots }: { dots: readonly DotStatus[] }) => (
  <Row alignItems="center" gap="s4">
    {dots.map((dot, index) =>
      dot === DotStatus.Voided ? (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot has no id, only its position
        <VoidedIcon key={index} />
      ) : (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot has no id, only its position
        <Box key={index} width={8} height={8} borderRadius="r4" backgroundColor={colors[dot]} />
      ),
    )}
  </Row>
);

type ShareProps = { onPress: () => void; children?: ReactNode };

/** Not rendered in browsers without a share sheet. */
export function ShareButton({ onPress, children = <ShareIcon /> }: ShareProps) {
  const { t } = useTranslation("bets");
  if (!Share.hasSheet) return null;
  return (
    <Touchable role="button" aria-label={t("share_bet")} testID="shareBet" hitSlop={12} onPress={onPress}>
      {children}
    </Touchable>
  );
}

export type BetCardProps = {
  title: string;
  subTitle: string;
  /** One dot for each leg. A single dot is hidden. */
  progressDots?: readonly DotStatus[];
  /** Shown beside the title. */
  badge?: ReactNode;
  summary: BetSummaryProps;
  footer?: ReactNode;
  /** The colour of the border and lines, for a card that isn't on the screen's default background. */
  lineColor?: ColorName;
  onPress?: () => void;
  /** The bet's path, for browsers. */
  path?: string;
  testID?: string;
};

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
  const { voidedColor } = summary; // only set for a voided bet
  const line = <Box height={1} backgroundColor={lineColor ?? "gray7"} />;
  const texts = (
    <Box gap="s2">
      <Text variant="titleMedium" numberOfLines={1} color={voidedColor ?? "gray1"}>
        {title}
      </Text>
      <Text variant="bodySmall" numberOfLines={1} color={voidedColor ?? "gray2"}>
        {subTitle}
      </Text>
      {progressDots.length > 1 ? <ProgressDots dots={progressDots} /> : null}
    </Box>
  );
  const card = (
    <Box borderWidth={1} borderColor={lineColor ?? "gray6"} borderRadius="r10" overflow="hidden">
      <Row alignItems="center" gap="s12" padding="s12">
        {onPress ? (
          <Touchable {...(path ? linkProps(path) : { role: "button" })} onPress={onPress} style={common.flex}>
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
  // Only the texts are a button for screen readers, because the card contains another one for sharing.
  return (
    <Touchable accessible={false} focusable={false} onPress={onPress}>
      {card}
    </Touchable>
  );
}
