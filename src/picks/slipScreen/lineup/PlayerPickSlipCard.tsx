import { LayoutAnimation } from "react-native";
import { type EventV2, eventUtils } from "../../events/events";
import type { LobbyPlayer } from "../../events/players";
import { PickButtonsWithFunctionality } from "../../players/PickButtonsWithFunctionality";
import { PlayerRow } from "../../players/PlayerRow";
import { RemoveButton } from "../../players/PlayerRowParts";
import type { PickOperations } from "../../players/pickHandlers";
import type { BetSlipPick } from "../../slip/picks";

type Props = BetSlipPick &
  PickOperations & {
    /** Undefined until the event has loaded. */
    eventDetails?: EventV2;
    presentation: "default" | "sheet";
  };

/** Updates a team's player from the event. Only the slip's player has the league and sport. */
function findPlayer(player: LobbyPlayer, event: EventV2 | undefined): LobbyPlayer {
  const team = eventUtils.getTeamById(event, player.team?.id);
  const currentPlayer = team?.players?.find(({ id }) => id === player.id);
  const { league, sport } = player;
  return { ...(currentPlayer ?? player), team: team ?? player.team, league, sport };
}

export function PlayerPickSlipCard({
  eventId,
  player,
  projection,
  outcome,
  eventDetails,
  presentation,
  ...operations
}: Props) {
  const row = { player: findPlayer(player, eventDetails), event: eventDetails };
  const remove = () => {
    LayoutAnimation.configureNext({ duration: 300, update: { type: "easeInEaseOut" } });
    operations.removeSelection?.([{ player, eventId }]);
  };
  return (
    <PlayerRow
      {...row}
      projection={projection}
      presentation={presentation}
      paddingVertical="s0"
      openPlayerPickModal={operations.openPlayerPickModal}
    >
      <PickButtonsWithFunctionality
        {...row}
        {...operations}
        removeSelection={remove}
        selectedProjection={projection}
        outcome={outcome}
        backgroundColor={presentation === "sheet" ? "gray5" : "gray6"}
      />
      <RemoveButton player={player} onRemove={remove} />
    </PlayerRow>
  );
}
