import { memo } from "react";
import { createPropsForPickOut } from "../../events/playerCards";
import type { LobbyPlayer } from "../../events/players";
import { playerPropsSelector, usePlayerPropsStore } from "../../lines/playerProps";
import type { PickOperations } from "../../players/linePresses";
import { PlayerPortrait } from "./PlayerPortrait";
import { PortraitButton } from "./PortraitButton";

type Props = { player: LobbyPlayer } & Pick<Required<PickOperations>, "openPlayerPickModal">;

/** A favourite. He opens his card with the lines that are open at that moment. */
export const FavouritePlayerCard = memo(function FavouritePlayerCard({ player, openPlayerPickModal }: Props) {
  const { event } = player;
  const open = () => {
    const own = event && { eventId: event.id, projections: player.projections };
    const playerProjections = playerPropsSelector(player.id, own)(usePlayerPropsStore.getState());
    const card = createPropsForPickOut({ event, playerProjections, player });
    if (card) openPlayerPickModal(card);
  };
  return (
    <PortraitButton onPress={event && open}>
      <PlayerPortrait player={player} nameColor="gray1" />
    </PortraitButton>
  );
});
