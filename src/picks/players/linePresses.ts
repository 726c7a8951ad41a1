import type { Outcome } from "../../foundation/graphql/enumerations";
import type { EventV2, Player, Projection, Team } from "../events/events";
import { createPropsForPickOut } from "../events/playerDetails";
import { playerPropsSelector, usePlayerPropsStore } from "../lines/playerProps";
import { isPlayerSelected } from "../slip/pickSlipStore";
import { slipSheets } from "../slip/slipPorts";
import type { usePickSelection } from "../slip/usePickSelection";

/** What the slip does with presses, from `usePickSelection`. */
export type PickOperations = Partial<ReturnType<typeof usePickSelection>>;

export type ListedPlayer = {
  player: Player & { team?: Team };
  /** Without it nothing can be picked. */
  event?: EventV2;
  /** Where the user is, for the reports of picks. */
  analyticsTag?: string;
};

/** The player as the slip and his card take him, with the lines that are open at this moment. */
export function describePlayer({ player, event, analyticsTag }: ListedPlayer) {
  const own = event && { eventId: event.id, projections: player.projections };
  const playerProjections = playerPropsSelector(player.id, own)(usePlayerPropsStore.getState());
  return createPropsForPickOut({ event, playerProjections, player, analyticsTag });
}

/** What presses on More and Less of a line do to the slip. Another line of the player goes only if the user says so. */
export const linePresses = (
  listed: ListedPlayer,
  projection: Projection,
  { makeSelection, removeSelection }: PickOperations,
) => ({
  onSelection(outcome: Outcome) {
    const described = describePlayer(listed);
    if (!described || !makeSelection) return;
    const { event, player } = described;
    const add = () => void makeSelection({ eventId: event.id, player, projection, outcome }, listed.analyticsTag);
    const currentPick = isPlayerSelected({ eventId: event.id, playerId: player.id });
    const picked = currentPick?.projection;
    if (!picked || (picked.name === projection.name && picked.type === projection.type)) return add();
    slipSheets.showReplacePickModal({ currentPick, newPick: { projection, outcome }, player, onReplacePick: add });
  },
  onRemove() {
    const described = describePlayer(listed);
    if (described) removeSelection?.([{ eventId: described.event.id, player: described.player }]);
  },
});
