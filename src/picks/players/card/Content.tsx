import { type ReactElement, useState } from "react";
import { Box, Row } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { useIgnorePressesAfterChangeOf } from "../../../design/primitives/presses";
import { Text } from "../../../design/primitives/Text";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { common } from "../../../design/tokens/common";
import { type ColorName, designSystem, withOpacity } from "../../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import type { Outcome } from "../../../foundation/graphql/enumerations";
import { logger } from "../../../foundation/logging/logger";
import { useLocalFlagsStore } from "../../../frame/localFlags";
import { getNonRegularProjections } from "../../../sports/fantasy/projectionTypes";
import { PlayerProfileImage } from "../../../sports/players/PlayerProfileImage";
import type { Projection } from "../../events/events";
import type { PlayerCardData } from "../../events/playerDetails";
import { usePlayerPicture } from "../../leagues/playerPicture";
import { usePlayerPropsStore } from "../../projections/playerProps";
import { useDebugSimulateLiveMarketsUpdates } from "../../projections/useDebugSimulateLiveMarketsUpdates";
import { getDiscountLabel } from "../../slip/pickLabels";
import { useBetslipStore, useSelectedPick } from "../../slip/pickSlipStore";
import { useEntryRules } from "../../slip/useEntryRules";
import { usePickSelection } from "../../slip/usePickSelection";
import { EventDetails } from "../EventDetails";
import { showFantasyPointsModal } from "../fantasyPoints";
import { PlayerDescription } from "../PlayerDetails";
import { BoostedIcon, SpecialDiscountIcon, SpecialIncreaseIcon, type TypeIconProps } from "../typeIcons";
import { ProjectionRow } from "./ProjectionRow";
import { useCardProjections } from "./useCardProjections";

type InfoTag = { text: string; color: ColorName; Icon: (props: TypeIconProps) => ReactElement };

/** Returns a tag with the percentage of each special projection, and one more if any projection is boosted. */
export function getPlayerInfoTags(
  hasBoostedProjections: boolean,
  specialProjections: readonly Pick<Projection, "nonRegularPercentage">[],
): InfoTag[] {
  const tags = specialProjections.flatMap(({ nonRegularPercentage: percentage }): InfoTag[] => {
    if (!percentage) return [];
    const text = getDiscountLabel(percentage);
    return percentage > 0
      ? [{ text, color: "surge", Icon: SpecialIncreaseIcon }]
      : [{ text, color: "special", Icon: SpecialDiscountIcon }];
  });
  if (hasBoostedProjections) tags.push({ text: "Multiplier booster", color: "boosted", Icon: BoostedIcon });
  return tags;
}

export function Tag({ text, color, Icon }: InfoTag) {
  const tint = designSystem.colors[color];
  return (
    <Row
      alignItems="center"
      columnGap="s4"
      paddingHorizontal="s8"
      paddingVertical="s4"
      borderRadius="r16"
      style={{ backgroundColor: withOpacity(tint, 0.1) }}
    >
      <Icon color={tint} />
      <Text variant="labelMedium" color={color}>
        {text}
      </Text>
    </Row>
  );
}

function InfoTags({ projections }: { projections: readonly Projection[] }) {
  const { hasBoostedProjections, nonRegularProjectionTypes } = getNonRegularProjections(projections);
  if (!nonRegularProjectionTypes.size) return null;
  const specialProjections = projections.filter(({ type }) => type === "SPECIAL");
  return (
    <Row flexWrap="wrap" justifyContent="center" gap="s8">
      {getPlayerInfoTags(hasBoostedProjections, specialProjections).map((tag, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two tags can have the same text
        <Tag key={index} {...tag} />
      ))}
    </Row>
  );
}

/** The handlers of the More and Less buttons. The card closes after the slip has accepted the pick. */
function usePickHandlers({ event, player, analyticsTag }: PlayerCardData, close: () => void) {
  const { makeSelection, removeSelection } = usePickSelection();
  const eventId = event.id;
  return {
    select(projection: Projection, outcome: Outcome) {
      if (!projection.allowedOptions?.some((option) => option.outcome === outcome)) {
        logger.warn("No market option found for outcome", outcome);
        return;
      }
      if (!projection.marketId) {
        logger.warn("No market id found for projection", projection.label);
        return;
      }
      if (!makeSelection({ player, eventId, outcome, projection }, analyticsTag)) return;
      if (analyticsTag && useBetslipStore.getState().betslip.length === 1) {
        KivoAnalytics.trackEvent(AnalyticsEvent.ADD_1ST_PICK, { location: analyticsTag });
      }
      close();
    },
    remove() {
      removeSelection([{ eventId, player }]);
      close();
    },
  };
}

/** Lets developers change a player's projections as a live game would. */
export function DebugButtons({ playerId }: { playerId: string }) {
  const isEnabled = useLocalFlagsStore(({ localFlags }) => localFlags.playerCardDebugButtons?.enabled === true);
  const { _debugEnableCurrentValues, _debugSuspendPlayerMarkets } = usePlayerPropsStore((state) => state.actions);
  const [isSimulating, setIsSimulating] = useState(false);
  useDebugSimulateLiveMarketsUpdates(isSimulating, playerId);
  if (!isEnabled) return null;
  return (
    <Box gap="s8">
      <Text>{playerId}</Text>
      <Button label="Add current values" onPress={() => _debugEnableCurrentValues(playerId)} />
      <Button label="Suspend all markets" onPress={() => _debugSuspendPlayerMarkets(playerId, "all")} />
      <Button label="Simulate websockets market" onPress={() => setIsSimulating(true)} />
    </Box>
  );
}

/** The bar with the player's name appears this much before the content's header has scrolled away. */
const TITLE_BAR_LEAD = 20;

type Props = PlayerCardData & {
  /** Receives the scroll offset at which the bar with the player's name appears. */
  onTitleOffsetChange: (offset: number) => void;
  close: () => void;
};

export function Content({ onTitleOffsetChange, close, ...card }: Props) {
  const { player } = card;
  const { event, projections } = useCardProjections(card);
  useIgnorePressesAfterChangeOf(projections.map(({ key, type }) => `${key}-${type}`).join());
  const picture = usePlayerPicture(player, event.league, player.team);
  const pick = useSelectedPick({ eventId: event.id, playerId: player.id });
  const { canMakeAdditionalPick } = useEntryRules();
  const { select, remove } = usePickHandlers(card, close);
  const isPicked = ({ name, type }: Projection) => pick?.projection.name === name && pick.projection.type === type;
  return (
    <Box paddingHorizontal="s16">
      <Box
        alignItems="center"
        rowGap="s8"
        paddingBottom="s16"
        onLayout={({ nativeEvent }) => onTitleOffsetChange(nativeEvent.layout.height - TITLE_BAR_LEAD)}
      >
        <PlayerProfileImage {...picture} imageVariant="big" bgColor="gray5" />
        <Box alignItems="center">
          <PlayerDescription player={player} teamName={player.team?.name} event={event} showFullName />
          <EventDetails event={event} player={player} />
        </Box>
        <InfoTags projections={projections} />
        <DebugButtons playerId={player.id} />
      </Box>
      {projections.map((projection) => (
        <Box key={`${projection.key}-${projection.type}`}>
          <LineSeparator style={common.separator} />
          <ProjectionRow
            player={player}
            projection={projection}
            selection={isPicked(projection) ? pick?.outcome : undefined}
            disabled={!pick && !canMakeAdditionalPick}
            onSelection={(outcome) => select(projection, outcome)}
            onRemove={remove}
            showScoring={() => player.league && showFantasyPointsModal({ league: player.league })}
          />
        </Box>
      ))}
    </Box>
  );
}
