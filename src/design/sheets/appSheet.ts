import type { ComponentType, RefObject } from "react";
import type { SheetHandle } from "./types";

export type SheetProps<Params = void> = { modalRef: RefObject<SheetHandle | null>; params: Params };

/** A request to open (`opens`) or close an app-wide sheet. */
export type SheetRequest = { id: number; Sheet: ComponentType<SheetProps<unknown>>; params?: unknown; opens: boolean };

type Receive = (request: SheetRequest) => void;

const receivers: Receive[] = [];
const pending: SheetRequest[] = [];
let count = 0;

function send(request: SheetRequest) {
  const receive = receivers.at(-1);
  if (receive) receive(request);
  else pending.push(request);
}

/**
 * Returns a function that opens an app-wide sheet from anywhere. `Sheet` renders a `Modal` or `ScrollableModal` with
 * the given `modalRef` and the params of the latest request:
 *
 *     export const showShareEntryModal = appSheet(loadLater(() => import("./ShareEntryModal")));
 */
export function appSheet<Params = void>(Sheet: ComponentType<SheetProps<Params>>) {
  count += 1;
  const sheet = { id: count, Sheet: Sheet as SheetRequest["Sheet"] };
  return Object.assign((params: Params) => send({ ...sheet, params, opens: true }), {
    dismiss: () => send({ ...sheet, opens: false }),
  });
}

/**
 * Used by `AppSheets`. If several are mounted, the newest receives the requests. Pending requests are
 * delivered at once.
 */
export function handleSheetRequests(receive: Receive) {
  receivers.push(receive);
  for (const request of pending.splice(0)) receive(request);
  return () => void receivers.splice(receivers.indexOf(receive), 1);
}
