import type { ComponentType, RefObject } from "react";
import type { SheetHandle } from "./types";

export type SheetProps<Params = void> = { modalRef: RefObject<SheetHandle | null>; params: Params };

/** A request to open an app-wide sheet with these parameters, or to close it. */
export type Call = { id: number; Sheet: ComponentType<SheetProps<unknown>>; params?: unknown; opens: boolean };

type Receive = (call: Call) => void;

const receivers: Receive[] = [];
const waiting: Call[] = [];
let count = 0;

function send(call: Call) {
  const receive = receivers.at(-1);
  if (receive) receive(call);
  else waiting.push(call);
}

/**
 * Returns a function that opens an app-wide sheet from anywhere. `Sheet` renders a `Modal` or `ScrollableModal` with the
 * given `modalRef` and the params of the latest call:
 *
 *     export const showShareEntryModal = appSheet(loadLater(() => import("./ShareEntryModal")));
 */
export function appSheet<Params = void>(Sheet: ComponentType<SheetProps<Params>>) {
  count += 1;
  const sheet = { id: count, Sheet: Sheet as Call["Sheet"] };
  return Object.assign((params: Params) => send({ ...sheet, params, opens: true }), {
    dismiss: () => send({ ...sheet, opens: false }),
  });
}

/**
 * Used by `AppSheets`. If several are mounted, the newest receives the calls. Earlier calls that none has received are
 * delivered at once.
 */
export function receiveCalls(receive: Receive) {
  receivers.push(receive);
  for (const call of waiting.splice(0)) receive(call);
  return () => void receivers.splice(receivers.indexOf(receive), 1);
}
