/*
 * Draws the top of the shared card: stake, multiplier and payout side by side, between two
 * decorated lines. `describeEntry` supplies the texts and a badge, and the badge decides how the
 * columns look for a won, lost or refunded entry. The upper line carries an icon if the entry has
 * boosted projections, and the lower one shows the game mode and the picks' progress.
 */
import type { PropsWithChildren } from "react";
import { Box, Row } from "../../../design/primitives/Box";
import { BadgeStatus } from "../../../design/primitives/StatusBadge";
import { Text } from "../../../design/primitives/Text";
import { Separator } from "../../../design/screen/LineSeparator";
import type { ColorName } from "../../../design/tokens/designSystem";
import { ProjectionType } from "../../../foundation/graphql/enumerations";
import { useTranslation } from "../../../foundation/texts/texts";
import { getNonRegularProjections } from "../../../sports/fantasy/projectionTypes";
import { describeEntry } from "../../entries/describeEntry";
import { getEntryCurrencyTitle } from "../../entries/entryStatus";
import type { DetailedEntry } from "../../entries/knownEntries";
import { PickProgressDots } from "../../entries/PickMarks";
import { SingleProjectionIcon } from "../../players/ProjectionBadges";
import { LightningIcon, SparklesIcon } from "../../slip/slipIcons";

type ColumnProps = PropsWithChildren<{ caption: string; color?: ColorName }>;

/**
 * Shares the row's width equally with the other columns. The children are optional: a voided
 * entry's last column is a caption without a value.
 */
const Column = ({ caption, color = "gray2", children }: ColumnProps) => (
  <Box flex={1} alignItems="center" gap="s4">
    <Text variant="bodySmall" color={color}>
      {caption}
    </Text>
    {children}
  </Box>
);

/**
 * Takes up the free width of its row. Two of them center what stands between them, and a single
 * one, as in the upper row without a boost, runs across the whole card.
 */
const HorizontalLine = () => <Separator light flex={1} />;

export function ShareEntryHeader({ entry }: { entry: DetailedEntry }) {
  const { t } = useTranslation("common");
  // `stake` and `payout` are shown as they come. The payout is replaced by "$0" for a lost entry
  // and left out for a refunded one.
  const { stake, payout, badge, payoutCaption, multiplier, multiplierBeforeVoids } = describeEntry(entry);
  // Takes precedence over the other looks: it grays out stake and multiplier, even a boosted one,
  // and puts the "voided" caption in the payout's place.
  const isVoided = badge === BadgeStatus.Refunded;
  const isWon = badge === BadgeStatus.Won;
  // True if voided picks have changed the multiplier. With 6 before and 3 now, a small gray 6
  // stands beside a large 3. With 6 and 6 there is one large 6. A refunded entry shows just the
  // earlier value.
  const isAdjusted = !isVoided && multiplier !== multiplierBeforeVoids;
  // Worked out from the projections of all picks, and affects the whole header: the icon in the
  // upper line, the multiplier's caption and its color.
  const isBoosted = getNonRegularProjections(entry.picks?.map(({ projection }) => projection)).hasBoostedProjections;
  const ModeIcon = entry.gameMode === "DYNAMIC" ? LightningIcon : SparklesIcon;
  return (
    <Box gap="s16" paddingHorizontal="s16">
      <Row alignItems="center" gap="s8">
        <HorizontalLine />
        {isBoosted ? (
          <>
            <SingleProjectionIcon
              selectedProjection={{ type: ProjectionType.Boosted }}
              showLevels={false}
              marginRight="s0"
              isVoided={isVoided}
            />
            <HorizontalLine />
          </>
        ) : null}
      </Row>
      <Row alignItems="center">
        <Column caption={getEntryCurrencyTitle(entry.currency)} color={isVoided ? "gray4" : "gray2"}>
          <Text variant="titleLarge" color={isVoided ? "gray4" : "gray1"}>
            {stake}
          </Text>
        </Column>
        <Separator light vertical />
        <Column
          caption={isBoosted ? t("boosted") : t("bets:multiplier")}
          color={isBoosted && !isVoided ? "boosted" : "gray2"}
        >
          <Row alignItems="baseline" gap="s4">
            <Text
              variant={isAdjusted ? "bodySmall" : "titleLarge"}
              color={isVoided || isAdjusted ? "gray4" : isBoosted ? "boosted" : "gray1"}
            >
              {multiplierBeforeVoids}
            </Text>
            {isAdjusted ? (
              <Text variant="titleLarge" color={isBoosted ? "boosted" : "white"}>
                {multiplier}
              </Text>
            ) : null}
          </Row>
        </Column>
        <Separator light vertical />
        {isVoided ? (
          <Column caption={t("voided")} />
        ) : (
          <Column caption={isWon ? payoutCaption.toUpperCase() : payoutCaption} color={isWon ? "green" : "gray2"}>
            <Text variant="titleLarge" color={isWon ? "green" : "gray1"}>
              {badge === BadgeStatus.Lost ? "$0" : payout}
            </Text>
          </Column>
        )}
      </Row>
      <Row alignItems="center" gap="s8">
        <HorizontalLine />
        <ModeIcon width={16} height={16} />
        <Separator light vertical height={16} />
        <PickProgressDots picks={entry.picks} />
        <HorizontalLine />
      </Row>
    </Box>
  );
}
