import { memo } from "react";
import type { LobbyPlayer } from "../events/players";
import { useSelectedPick } from "../slip/pickSlipStore";
import { PickButtonsWithFunctionality } from "./PickButtonsWithFunctionality";
import { PlayerRow } from "./PlayerRow";
import type { PickOperations } from "./pickHandlers";

type Props = Required<PickOperations> & { player: LobbyPlayer; analyticsTag: string; testID: string };

/** A player's row with buttons that change the slip. It shows the projection that is in the slip, if any. */
export const SlipPlayerRow = memo(function SlipPlayerRow({ player, analyticsTag, testID, ...operations }: Props) {
  const { id, event } = player;
  const pick = useSelectedPick({ eventId: event?.id ?? "", playerId: id });
  const rowProps = { player, event, analyticsTag, testID };
  return (
    <PlayerRow {...rowProps} projection={pick?.projection} openPlayerPickModal={operations.openPlayerPickModal}>
      {(projection) => (
        <PickButtonsWithFunctionality
          {...rowProps}
          {...operations}
          selectedProjection={projection}
          outcome={pick?.outcome}
          showButtonsLabels
        />
      )}
    </PlayerRow>
  );
});
