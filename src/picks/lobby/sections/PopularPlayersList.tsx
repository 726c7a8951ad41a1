import { memo } from "react";
import { Box } from "../../../design/primitives/Box";
import { showScrollIndicator } from "../../../device/platform/platform";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { createPropsForPickOut } from "../../events/playerDetails";
import type { LobbyPlayer } from "../../events/players";
import { usePopularPlayers } from "../../lobbyContent/useLobbyPlayers";
import type { PickOperations } from "../../players/pickHandlers";
import { usePickSelection } from "../../slip/usePickSelection";
import { PlayerPortrait, PortraitSkeleton } from "./PlayerPortrait";
import { PopularPlayerNumber, type Rank, rankAt } from "./PopularPlayerNumber";
import { PortraitButton } from "./PortraitButton";
import { awaitedPlaces, PortraitList } from "./PortraitList";

const FIRST_TOP10_CARD_SIZE = 80;
const TOP10_CARD_SIZE = 88;

const widthAt = ({ isFirst }: Rank) => (isFirst ? FIRST_TOP10_CARD_SIZE : TOP10_CARD_SIZE);

type Props = Rank & { player: LobbyPlayer } & Pick<Required<PickOperations>, "openPlayerPickModal">;

/** One of the top ten. He opens his card. */
export const PopularPlayer = memo(function PopularPlayer({ player, openPlayerPickModal, ...rank }: Props) {
  const card = createPropsForPickOut({
    event: player.event,
    playerProjections: player.projections,
    player,
    analyticsTag: AnalyticsEvent.POPULAR_PLAYERS,
  });
  const open =
    card &&
    (() => {
      openPlayerPickModal(card);
      KivoAnalytics.trackEvent(AnalyticsEvent.POPULAR_PLAYERS_OPEN_CARD);
    });
  return (
    <PortraitButton width={widthAt(rank)} onPress={open}>
      <PlayerPortrait player={player} nameColor="white" />
      <PopularPlayerNumber {...rank} />
    </PortraitButton>
  );
});

export const PopularPlayersSkeleton = (rank: Rank) => (
  <Box width={widthAt(rank)} alignItems="flex-end">
    <PortraitSkeleton />
    <PopularPlayerNumber {...rank} />
  </Box>
);

/** The ten players that are picked most. */
export function PopularPlayersList({ title }: { title: string }) {
  const { popularPlayers, fetching, hasNoData } = usePopularPlayers();
  const { openPlayerPickModal } = usePickSelection();
  if (!fetching && hasNoData) return null;
  return (
    <PortraitList title={title} isWaiting={fetching} showsIndicator={showScrollIndicator} testID="topPicksFlatList">
      {fetching
        ? awaitedPlaces.map((place) => <PopularPlayersSkeleton key={place} {...rankAt(place)} />)
        : popularPlayers.map((player, index) => (
            <PopularPlayer
              key={`${player.event?.id}-${player.id}`}
              player={player}
              {...rankAt(index)}
              openPlayerPickModal={openPlayerPickModal}
            />
          ))}
    </PortraitList>
  );
}
