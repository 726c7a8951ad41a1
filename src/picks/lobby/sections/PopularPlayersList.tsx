import { memo } from "react";
import { StyleSheet } from "react-native";
import { Box } from "../../../design/primitives/Box";
import { Svg, Text } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";
import { useOswald } from "../../../design/tokens/typefaces";
import { showScrollIndicator } from "../../../device/platform/platform";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { createPropsForPickOut } from "../../events/playerDetails";
import type { LobbyPlayer } from "../../events/players";
import { usePopularPlayers } from "../../lobbyContent/useLobbyPlayers";
import type { PickOperations } from "../../players/pickHandlers";
import { usePickSelection } from "../../slip/usePickSelection";
import { PlayerPortrait, PortraitButton, PortraitList, PortraitSkeleton, skeletonIndexes } from "./Portraits";

const { gray3, gray8 } = designSystem.colors;

type Rank = { isFirst: boolean; hasTwoDigits: boolean; position: number };

const getRank = (index: number): Rank => {
  const position = index + 1;
  return { isFirst: position === 1, hasTwoDigits: position >= 10, position };
};

/** A player's rank in outlined digits, over the left edge of the picture. */
export const PopularPlayerNumber = ({ isFirst, hasTwoDigits, position }: Rank) => (
  <Svg width="100%" height="100%" style={styles.overlay}>
    <Text
      x={hasTwoDigits ? 14 : isFirst ? 9 : 7}
      y={56}
      textAnchor="middle"
      fontFamily={useOswald()}
      fontSize={48}
      fontWeight={600}
      letterSpacing={-1.2}
      fill={gray8}
      stroke={gray3}
      strokeWidth={1}
    >
      {position}
    </Text>
  </Svg>
);

const styles = StyleSheet.create({ overlay: { ...StyleSheet.absoluteFill, pointerEvents: "none" } });

/** The digit 1 is narrow, so the first card needs less space to the left of the picture. */
const FIRST_TOP10_CARD_SIZE = 80;
const TOP10_CARD_SIZE = 88;

const getCardWidth = ({ isFirst }: Rank) => (isFirst ? FIRST_TOP10_CARD_SIZE : TOP10_CARD_SIZE);

type Props = Rank & { player: LobbyPlayer } & Pick<Required<PickOperations>, "openPlayerPickModal">;

/** One of the top ten. Opens the player's card. */
export const PopularPlayer = memo(function PopularPlayer({ player, openPlayerPickModal, ...rank }: Props) {
  const card = createPropsForPickOut({
    event: player.event,
    playerProjections: player.projections,
    player,
    analyticsTag: AnalyticsEvent.POPULAR_PLAYERS,
  });
  const openCard = () => {
    if (!card) return;
    openPlayerPickModal(card);
    KivoAnalytics.trackEvent(AnalyticsEvent.POPULAR_PLAYERS_OPEN_CARD);
  };
  return (
    <PortraitButton width={getCardWidth(rank)} onPress={card && openCard}>
      <PlayerPortrait player={player} nameColor="white" />
      <PopularPlayerNumber {...rank} />
    </PortraitButton>
  );
});

export const PopularPlayersSkeleton = (rank: Rank) => (
  <Box width={getCardWidth(rank)} alignItems="flex-end">
    <PortraitSkeleton />
    <PopularPlayerNumber {...rank} />
  </Box>
);

export function PopularPlayersList({ title }: { title: string }) {
  const { popularPlayers, fetching, hasNoData } = usePopularPlayers();
  const { openPlayerPickModal } = usePickSelection();
  if (!fetching && hasNoData) return null;
  return (
    <PortraitList title={title} isLoading={fetching} showsIndicator={showScrollIndicator} testID="topPicksFlatList">
      {fetching
        ? skeletonIndexes.map((skeletonIndex) => (
            <PopularPlayersSkeleton key={skeletonIndex} {...getRank(skeletonIndex)} />
          ))
        : popularPlayers.map((player, index) => (
            <PopularPlayer
              key={`${player.event?.id}-${player.id}`}
              player={player}
              {...getRank(index)}
              openPlayerPickModal={openPlayerPickModal}
            />
          ))}
    </PortraitList>
  );
}
