import type { Outcome } from "../../foundation/graphql/enumerations";
import type { EventV2, Player, Projection, Team } from "../events/events";
import { createPropsForPickOut } from "../events/playerDetails";
import { playerPropsSelector, usePlayerPropsStore } from "../projections/playerProps";
import type { PlayerProjection } from "../slip/pickLabels";
import { isPlayerSelected } from "../slip/pickSlipStore";
import { slipSheets } from "../slip/slipPorts";
import type { usePickSelection } from "../slip/usePickSelection";

/** The functions of `usePickSelection`. */
export type PickOperations = Partial<ReturnType<typeof usePickSelection>>;

export type ListedPlayer = {
  player: Player & { team?: Team };
  /** Without an event, nothing can be picked. */
  event?: EventV2;
  /** The location that analytics reports with a pick. */
  analyticsTag?: string;
};

/** Returns the player's data for the slip and the card, with the projections that can currently be picked. */
export function getPlayerCardData({ player, event, analyticsTag }: ListedPlayer) {
  const fetchedProjections = event && { eventId: event.id, projections: player.projections };
  const playerProjections = playerPropsSelector(player.id, fetchedProjections)(usePlayerPropsStore.getState());
  return createPropsForPickOut({ event, playerProjections, player, analyticsTag });
}

/** Whether two projections of a player are the same, even if the value has changed. */
const isSameProjection = (one: Projection, other: Projection) => one.name === other.name && one.type === other.type;

/**
 * Creates the handlers of the More and Less buttons. If the slip holds another projection of the player, the user
 * confirms replacing it.
 */
export const createPickHandlers = (
  listedPlayer: ListedPlayer,
  projection: Projection,
  { makeSelection, removeSelection }: PickOperations,
) => ({
  onSelection(outcome: Outcome) {
    const card = getPlayerCardData(listedPlayer);
    if (!card || !makeSelection) return;
    const { event, player } = card;
    const addPick = () =>
      void makeSelection({ eventId: event.id, player, projection, outcome }, listedPlayer.analyticsTag);
    const currentPick = isPlayerSelected({ eventId: event.id, playerId: player.id });
    if (!currentPick || isSameProjection(currentPick.projection, projection)) return addPick();
    slipSheets.showReplacePickModal({ currentPick, newPick: { projection, outcome }, player, onReplacePick: addPick });
  },
  onRemove() {
    const card = getPlayerCardData(listedPlayer);
    if (card) removeSelection?.([{ eventId: card.event.id, player: card.player }]);
  },
});

/** The props that all variants of the More and Less buttons share. */
export type PickButtonProps = {
  /** The player and the projection, which the buttons' accessibility labels name. */
  playerProjection: PlayerProjection;
  allowedOutcomes: Projection["allowedOptions"] | undefined;
  /** The outcome that is in the slip. */
  selection?: Outcome;
  onSelection: (outcome: Outcome) => void;
  onRemove: () => void;
  testID?: string;
};
