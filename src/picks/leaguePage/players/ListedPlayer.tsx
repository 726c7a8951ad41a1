import { memo } from "react";
import { Box } from "../../../design/primitives/Box";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { MaxWidthWrapper } from "../../../design/screen/MaxWidthWrapper";
import { common } from "../../../design/tokens/common";
import type { PickOperations } from "../../players/PickButtonsWithFunctionality";
import { PlayerRow } from "../../players/PlayerRow";
import { useSelectedPick } from "../../slip/betslipStore";
import type { Placed } from "./listItems";

type Props = Required<PickOperations> & Placed & { analyticsTag: string };

/** A player with the lines that can be picked, or with the one that has been. */
export const ListedPlayer = memo(function ListedPlayer({ player, place, ...row }: Props) {
  const pick = useSelectedPick({ eventId: player.event?.id ?? "", playerId: player.id });
  return (
    <MaxWidthWrapper>
      <Box paddingHorizontal="s16" testID={`listedPlayer-${place}`}>
        <PlayerRow
          {...row}
          mode={pick ? "selection" : "all"}
          projection={pick?.projection}
          outcome={pick?.outcome}
          player={player}
          event={player.event}
          pressable
          testID={String(place)}
        />
      </Box>
      <LineSeparator style={common.separator} />
    </MaxWidthWrapper>
  );
});
