import type { ComponentType, RefObject } from "react";
import type { SheetHandle } from "./types";

export type SheetProps<Params = void> = { modalRef: RefObject<SheetHandle | null>; params: Params };

/** A request to open (`opens`) or close an app-wide sheet. */
export type SheetRequest = { id: number; Sheet: ComponentType<SheetProps<unknown>>; params?: unknown; opens: boolean };

type Handler = (request: SheetRequest) => void;

/** The handlers of the mounted `AppSheets`, oldest first. */
const handlers: Handler[] = [];
/** Requests that wait for a handler. */
const pending: SheetRequest[] = [];
let sheetCount = 0;

function send(request: SheetRequest) {
  const handle = handlers.at(-1);
  if (handle) handle(request);
  else pending.push(request);
}

/**
 * Returns a function that opens an app-wide sheet from anywhere. `Sheet` renders a `Modal` or `ScrollableModal` with
 * the given `modalRef` and the params of the latest request:
 *
 *     export const showShareEntryModal = appSheet(loadLater(() => import("./ShareEntryModal")));
 */
export function appSheet<Params = void>(Sheet: ComponentType<SheetProps<Params>>) {
  sheetCount += 1;
  const sheet = { id: sheetCount, Sheet: Sheet as SheetRequest["Sheet"] };
  return Object.assign((params: Params) => send({ ...sheet, params, opens: true }), {
    dismiss: () => send({ ...sheet, opens: false }),
  });
}

/**
 * Used by `AppSheets`. The gallery mounts several, of which the newest receives the requests. Pending requests are
 * delivered at once.
 */
export function handleSheetRequests(handle: Handler) {
  handlers.push(handle);
  for (const request of pending.splice(0)) handle(request);
  return () => void handlers.splice(handlers.indexOf(handle), 1);
}
