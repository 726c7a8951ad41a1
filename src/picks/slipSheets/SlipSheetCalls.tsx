import { type PropsWithChildren, useLayoutEffect } from "react";
import { fillIn } from "../../foundation/fillIn";
import { usePlayerCard } from "../players/playerCard";
import { lobby, slipSheets } from "../slip/slipNeighbours";
import { useEdgeCombo, useReplacePick, useRestrictedCombo } from "./comboSheets";
import { useInfoLineupUpdate, useLineupUpdate } from "./lineupSheets";

/** Lets the slip's operations, which are no components, open its sheets and the player's card. Stands in their providers. */
export function SlipSheetCalls({ children }: PropsWithChildren) {
  const restrictedCombo = useRestrictedCombo();
  const edgeCombo = useEdgeCombo();
  const replacePick = useReplacePick();
  const lineupUpdate = useLineupUpdate();
  const infoLineupUpdate = useInfoLineupUpdate();
  useLayoutEffect(
    () =>
      fillIn(slipSheets, { ...restrictedCombo, ...edgeCombo, ...replacePick, ...lineupUpdate, ...infoLineupUpdate }),
    [restrictedCombo, edgeCombo, replacePick, lineupUpdate, infoLineupUpdate],
  );
  const playerCard = usePlayerCard();
  useLayoutEffect(() => fillIn(lobby, playerCard), [playerCard]);
  return children;
}
