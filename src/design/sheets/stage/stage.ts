import { createContext, type ReactNode } from "react";
import { createStore } from "zustand/vanilla";
import { noteNewFront } from "../../../device/presses/strayTaps";
import { carryIntoSheets } from "../../../foundation/carryIntoSheets";
import type { SheetAnimation } from "../types";
import type { Draw, OpenSheet, Sheet } from "./types";

/** The sheet that covers the others, without those that are leaving. */
export const topmost = (sheets: readonly OpenSheet[]) =>
  sheets.filter(({ isClosing }) => !isClosing).sort((a, b) => b.level - a.level)[0];

type State = { sheets: readonly OpenSheet[]; aboveSheets: ReactNode };

/**
 * Where the sheets of all hosts are drawn, in the order in which they were opened. It alone decides what is open: the
 * kit only moves a sheet in and out, so no call depends on how far a movement has come.
 */
export function createStage(isDrawn: boolean) {
  const store = createStore<State>(() => ({ sheets: [], aboveSheets: null }));
  const { getState, setState } = store;
  let count = 0;

  const find = (sheet: Sheet) => getState().sheets.find((open) => open.sheet === sheet);

  const change = (sheet: Sheet, changes: Partial<OpenSheet>) =>
    setState(({ sheets }) => ({
      sheets: sheets.map((open) => (open.sheet === sheet ? { ...open, ...changes } : open)),
    }));

  function present(sheet: Sheet) {
    const open = find(sheet);
    count += 1;
    noteNewFront();
    if (open?.isClosing) change(sheet, { reopens: true });
    else if (open) change(sheet, { level: count });
    else {
      const moving = { isStanding: false, isClosing: false, reopens: false, afterClosed: [] };
      const opened = { sheet, key: count, level: count, ...moving };
      setState(({ sheets }) => ({ sheets: [...sheets, opened] }));
    }
  }

  function dismiss(sheet: Sheet, closingAnimation?: SheetAnimation, afterClosed?: () => void) {
    const open = find(sheet);
    if (!open) afterClosed?.();
    else {
      change(sheet, {
        isClosing: true,
        reopens: false,
        closingAnimation: open.isClosing ? open.closingAnimation : closingAnimation,
        afterClosed: afterClosed ? [...open.afterClosed, afterClosed] : open.afterClosed,
      });
      // Nobody would move out what the kit hasn't drawn yet.
      if (!sheet.frame) finish(sheet);
    }
  }

  /** The sheet has left the screen. */
  function finish(sheet: Sheet) {
    const open = find(sheet);
    if (!open) return;
    noteNewFront();
    setState(({ sheets }) => ({ sheets: sheets.filter((other) => other !== open) }));
    sheet.onDismiss?.();
    for (const follow of open.afterClosed) follow();
    if (open.reopens) present(sheet);
  }

  function dismissAll(isMeant: (sheet: Sheet) => boolean, afterClosed?: () => void) {
    const meant = getState().sheets.filter(({ sheet }) => isMeant(sheet));
    let left = meant.length;
    if (left === 0) afterClosed?.();
    for (const { sheet } of meant)
      dismiss(sheet, undefined, () => {
        left -= 1;
        if (left === 0) afterClosed?.();
      });
  }

  return {
    isDrawn,
    store,
    present,
    dismiss,
    finish,
    dismissAll,

    /** Closes the named sheet of a host, or without a name its topmost. */
    dismissOne(host: object, name?: string) {
      const top = topmost(
        getState().sheets.filter(({ sheet }) => sheet.host === host && (!name || sheet.name === name)),
      );
      if (top) dismiss(top.sheet);
    },

    /** The sheet has moved in. Slow phones take their time. */
    noteStanding(sheet: Sheet) {
      noteNewFront();
      change(sheet, { isStanding: true });
    },

    /** The user has let go of the sheet so that it closes. */
    noteClosing: (sheet: Sheet) => change(sheet, { isClosing: true }),

    /** A closing sheet keeps its looks, whatever its owner turns to. */
    draw(sheet: Sheet, draw: Draw) {
      if (!find(sheet)?.isClosing) change(sheet, { draw });
    },

    /** The component that writes the sheet is gone, and the sheet with it. */
    remove(sheet: Sheet) {
      change(sheet, { reopens: false });
      finish(sheet);
    },
  };
}

export type Stage = ReturnType<typeof createStage>;

/** Outside every host calls go to a stage that nobody draws. */
export const StageContext = createContext(createStage(false));
export const HostContext = carryIntoSheets(createContext<object>({}));
