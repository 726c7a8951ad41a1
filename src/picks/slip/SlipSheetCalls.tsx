import { type PropsWithChildren, useLayoutEffect } from "react";
import { fillIn } from "../../foundation/fillIn";
import { useEdgeCombo, useReplacePick, useRestrictedCombo } from "./comboSheets";
import { useInfoLineupUpdate, useLineupUpdate } from "./lineupSheets";
import { slipSheets } from "./slipNeighbours";

/** Lets the slip's operations, which are no components, open its sheets. Stands inside the sheets' providers. */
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
  return children;
}
