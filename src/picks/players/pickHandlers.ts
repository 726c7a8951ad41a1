import type { Outcome } from "../../foundation/graphql/enumerations";
import type { EventV2, Player, Projection, Team } from "../events/events";
import { createPropsForPickOut } from "../events/playerDetails";
import { playerPropsSelector, usePlayerPropsStore } from "../projections/playerProps";
import type { PlayerLine } from "../slip/pickLabels";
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

/** Returns the player's data for the slip and the card, with the current open lines. */
export function getPlayerCardData({ player, event, analyticsTag }: ListedPlayer) {
  const fetchedProjections = event && { eventId: event.id, projections: player.projections };
  const playerProjections = playerPropsSelector(player.id, fetchedProjections)(usePlayerPropsStore.getState());
  return createPropsForPickOut({ event, playerProjections, player, analyticsTag });
}

/**
 * Creates the handlers of the More and Less buttons. If the slip holds another line of the player, the user confirms
 * replacing it.
 */
export const createPickHandlers = (
  listed: ListedPlayer,
  projection: Projection,
  { makeSelection, removeSelection }: PickOperations,
) => ({
  onSelection(outcome: Outcome) {
    const described = getPlayerCardData(listed);
    if (!described || !makeSelection) return;
    const { event, player } = described;
    const add = () => void makeSelection({ eventId: event.id, player, projection, outcome }, listed.analyticsTag);
    const currentPick = isPlayerSelected({ eventId: event.id, playerId: player.id });
    const picked = currentPick?.projection;
    if (!picked || (picked.name === projection.name && picked.type === projection.type)) return add();
    slipSheets.showReplacePickModal({ currentPick, newPick: { projection, outcome }, player, onReplacePick: add });
  },
  onRemove() {
    const described = getPlayerCardData(listed);
    if (described) removeSelection?.([{ eventId: described.event.id, player: described.player }]);
  },
});

/** The props that all variants of the More and Less buttons share. */
export type PickButtonProps = {
  /** Used in the buttons' accessibility labels. */
  line: PlayerLine;
  allowedOutcomes: Projection["allowedOptions"] | undefined;
  /** The side that is in the slip. */
  selection?: Outcome;
  onSelection: (outcome: Outcome) => void;
  onRemove: () => void;
  testID?: string;
};
