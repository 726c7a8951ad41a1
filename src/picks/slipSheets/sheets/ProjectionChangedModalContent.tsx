import { Fragment } from "react";
import type { Outcome } from "../../../foundation/graphql/enumerations";
import { PlayerRow } from "../../players/PlayerRow";
import { PlayerRowPickButtons } from "../../players/PlayerRowPickButtons";
import { RemoveButton } from "../../players/RemoveButton";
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

/** A press on the chosen side takes nobody out here: the button beside it does. */
const stay = () => {};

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
          player={pick.player}
          event={event}
          projection={pick.projection}
          newProjection={projectionStatus.projection}
        >
          {changes ? (
            <>
              <PlayerRowPickButtons
                line={{ player: pick.player, projection: projectionStatus.projection }}
                allowedOutcomes={pick.projection.allowedOptions}
                selection={pick.outcome}
                onSelection={(outcome) => choose(changed, outcome)}
                onRemove={stay}
                backgroundColor="gray5"
              />
              <RemoveButton player={pick.player} onRemove={() => changes.removePick(changed)} />
            </>
          ) : null}
        </PlayerRow>
        <Hairline color="gray5" />
      </Fragment>
    );
  });
}
