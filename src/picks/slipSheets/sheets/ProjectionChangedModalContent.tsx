import { Fragment } from "react";
import type { Outcome } from "../../../foundation/graphql/enumerations";
import { PlayerRow } from "../../players/PlayerRow";
import { RemoveButton } from "../../players/PlayerRowParts";
import { PlayerRowPickButtons } from "../../players/PlayerRowPickButtons";
import { isSamePick } from "../../slip/picks";
import type { ChangedPick } from "../../slip/projectionChanges";
import { Hairline } from "./SheetParts";

type Props = {
  picks: readonly ChangedPick[];
  /** Without these callbacks the list is read-only. */
  editing?: {
    /** Replaces the picks that the user still has to decide about. */
    setRemainingPicks: (picks: ChangedPick[]) => void;
    removePick: (pick: ChangedPick) => void;
  };
};

/** Pressing the selected side doesn't remove the pick here: the button beside it does. */
const ignoreDeselection = () => {};

/** Lists picks whose lines have moved, with the old and the new line. */
export function ProjectionChangedModalContent({ picks, editing }: Props) {
  const changeOutcome = (changed: ChangedPick, outcome: Outcome) =>
    editing?.setRemainingPicks(
      picks.map((each) => (isSamePick(each.pick, changed.pick) ? { ...each, pick: { ...each.pick, outcome } } : each)),
    );
  return picks.map((changed) => {
    const { event, pick, projectionStatus } = changed;
    const newProjection = projectionStatus.projection;
    return (
      <Fragment key={`${pick.eventId} ${pick.player.id}`}>
        <PlayerRow
          presentation="sheet"
          player={pick.player}
          event={event}
          projection={pick.projection}
          newProjection={newProjection}
        >
          {editing ? (
            <>
              <PlayerRowPickButtons
                playerProjection={{ player: pick.player, projection: newProjection }}
                allowedOutcomes={newProjection.allowedOptions}
                selection={pick.outcome}
                onSelection={(outcome) => changeOutcome(changed, outcome)}
                onRemove={ignoreDeselection}
                backgroundColor="gray5"
              />
              <RemoveButton player={pick.player} onRemove={() => editing.removePick(changed)} />
            </>
          ) : null}
        </PlayerRow>
        <Hairline color="gray5" />
      </Fragment>
    );
  });
}
