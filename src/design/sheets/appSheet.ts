import type { ComponentType, RefObject } from "react";
import type { SheetHandle } from "./types";

export type SheetProps<Params = void> = { modalRef: RefObject<SheetHandle | null>; params: Params };

/** What is asked of an app-wide sheet: that it opens with these parameters, or closes. */
export type Call = { id: number; Sheet: ComponentType<SheetProps<unknown>>; params?: unknown; opens: boolean };

type Take = (call: Call) => void;

const hosts: Take[] = [];
const waiting: Call[] = [];
let count = 0;

function ask(call: Call) {
  const take = hosts.at(-1);
  if (take) take(call);
  else waiting.push(call);
}

/**
 * An app-wide sheet, as the function that opens it from anywhere. `Sheet` draws a `Modal` or `ScrollableModal` with the
 * given `modalRef` and the parameters of the latest call:
 *
 *     export const showShareEntryModal = appSheet(loadLater(() => import("./ShareEntryModal")));
 */
export function appSheet<Params = void>(Sheet: ComponentType<SheetProps<Params>>) {
  count += 1;
  const sheet = { id: count, Sheet: Sheet as Call["Sheet"] };
  return Object.assign((params: Params) => ask({ ...sheet, params, opens: true }), {
    dismiss: () => ask({ ...sheet, opens: false }),
  });
}

/** For `AppSheets`. Among several hosts the newest draws. What was asked before one stood comes now. */
export function takeCalls(take: Take) {
  hosts.push(take);
  for (const call of waiting.splice(0)) take(call);
  return () => void hosts.splice(hosts.indexOf(take), 1);
}
