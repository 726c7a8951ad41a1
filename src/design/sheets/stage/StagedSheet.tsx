import { type Ref, use, useEffect, useImperativeHandle, useLayoutEffect, useState } from "react";
import { useStore } from "zustand";
import { useCarriedContexts } from "../../../foundation/carryIntoSheets";
import type { SheetHandle } from "../types";
import { HostContext, type Stage, StageContext } from "./stage";
import type { Draw, Sheet } from "./types";

type Props = Pick<Sheet, "name" | "label" | "onDismiss" | "isFirm"> & { handle?: Ref<SheetHandle>; draw: Draw };

/** The place where a sheet is written. Nothing is drawn here; the stage draws it while it is open. */
export function StagedSheet({ name, label, handle, onDismiss, isFirm, draw }: Props) {
  const stage = use(StageContext);
  const host = use(HostContext);
  const [sheet] = useState<Sheet>(() => ({ name, host }));
  // Another key is another presentation, which has to be drawn anew.
  const key = useStore(stage.store, ({ sheets }) => sheets.find((open) => open.sheet === sheet)?.key);

  useLayoutEffect(() => {
    Object.assign(sheet, { name, label, host, onDismiss, isFirm });
  });
  useImperativeHandle(
    handle,
    () => ({
      present: () => stage.present(sheet),
      dismiss: (animation, afterClosed) => stage.dismiss(sheet, animation, afterClosed),
      close: (afterClosed) => stage.dismiss(sheet, undefined, afterClosed),
      snapToIndex: (index) => sheet.frame?.snapToIndex(index),
      collapse: () => sheet.frame?.collapse(),
    }),
    [stage, sheet],
  );
  useEffect(() => () => stage.remove(sheet), [stage, sheet]);

  return key ? <Drawing key={key} stage={stage} sheet={sheet} draw={draw} /> : null;
}

function Drawing({ stage, sheet, draw }: { stage: Stage; sheet: Sheet; draw: Draw }) {
  const carry = useCarriedContexts();
  // Before the browser paints, so that a typed letter shows where the cursor stands.
  useLayoutEffect(() => stage.draw(sheet, (kit, open) => carry(draw(kit, open))));
  return null;
}
