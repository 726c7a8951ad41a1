import { Fragment } from "react";
import type { Outcome } from "../../../foundation/graphql/enumerations";
import { PlayerRow } from "../../players/PlayerRow";
import { isSamePick } from "../../slip/picks";
import type { ChangedPick } from "../../slip/projectionChanges";
import { Hairline } from "./SheetPieces";

type Props = {
  picks: readonly ChangedPick[];
  /** Without them the changes are only shown. */
  changes?: {
    setRemainingPicks: (picks: ChangedPick[]) => void;
    removePick: (pick: ChangedPick) => void;
  };
};

/** Picks with their old and new lines. */
export function ProjectionChangedModalContent({ picks, changes }: Props) {
  const choose = (changed: ChangedPick, outcome: Outcome) =>
    changes?.setRemainingPicks(
      picks.map((each) => (isSamePick(each.pick, changed.pick) ? { ...each, pick: { ...each.pick, outcome } } : each)),
    );
  return picks.map((changed) => {
    const { event, pick, projectionStatus } = changed;
    return (
      <Fragment key={`${pick.eventId} ${pick.player.id}`}>
        <PlayerRow
          presentation="sheet"
          mode={changes ? "change" : "disable-changes"}
          player={pick.player}
          event={event}
          projection={pick.projection}
          newProjection={projectionStatus.projection}
          outcome={pick.outcome}
          onOutcomeChange={(outcome) => choose(changed, outcome)}
          showTrash={!!changes}
          onRemoveFromLineup={() => changes?.removePick(changed)}
        />
        <Hairline color="gray5" />
      </Fragment>
    );
  });
}
