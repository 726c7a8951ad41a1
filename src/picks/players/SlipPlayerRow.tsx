import { type ComponentProps, memo } from "react";
import type { LobbyPlayer } from "../events/players";
import { useSelectedPick } from "../slip/betslipStore";
import type { PickOperations } from "./PickButtonsWithFunctionality";
import { PlayerRow } from "./PlayerRow";

type Props = Required<PickOperations> &
  Pick<ComponentProps<typeof PlayerRow>, "analyticsTag" | "testID"> & { player: LobbyPlayer };

/** A player's row with the lines that can be picked, or with the one that the slip holds. */
export const SlipPlayerRow = memo(function SlipPlayerRow(props: Props) {
  const { id, event } = props.player;
  const pick = useSelectedPick({ eventId: event?.id ?? "", playerId: id });
  return (
    <PlayerRow
      {...props}
      mode={pick ? "selection" : "all"}
      projection={pick?.projection}
      outcome={pick?.outcome}
      event={event}
      pressable
    />
  );
});
