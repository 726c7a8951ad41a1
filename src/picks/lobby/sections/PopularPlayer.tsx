import { memo } from "react";
import { Box } from "../../../design/primitives/Box";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { createPropsForPickOut } from "../../events/playerCards";
import type { LobbyPlayer } from "../../events/players";
import type { PickOperations } from "../../players/linePresses";
import { PlayerPortrait, PortraitSkeleton } from "./PlayerPortrait";
import { PopularPlayerNumber, type Rank } from "./PopularPlayerNumber";
import { PortraitButton } from "./PortraitButton";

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
