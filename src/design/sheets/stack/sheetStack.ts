import { type ComponentType, createContext, type EffectCallback, type ReactNode } from "react";
import type { FlatListProps } from "react-native";
import { createStore } from "zustand/vanilla";
import { noteScreenChange } from "../../../device/presses/strayTaps";
import { shareWithSheets } from "../../../foundation/sheetContexts";
import type { ModalProps, ScrollableModalProps, SheetAnimation, SheetHandle } from "../types";

/** A sheet as its component registers it, open or not. */
export type Sheet = {
  name: string;
  host: object;
  /** For screen readers. */
  label?: string;
  onDismiss?: () => void;
  /** Only the sheet's own controls close it. */
  isPersistent?: boolean;
  /** Bottom Sheet's handle, while the sheet is on screen. */
  frame?: Pick<SheetHandle, "snapToIndex" | "collapse"> | null;
};

/** A sheet from its presentation until it has left the screen. */
export type OpenSheet = {
  sheet: Sheet;
  /** A new one for each presentation, so that each starts with fresh content. */
  key: number;
  /** Sheets with a higher level cover those with a lower one. */
  level: number;
  /** Set when the sheet's component next renders. */
  render?: RenderSheet;
  /** True once the opening animation has ended. */
  hasOpened: boolean;
  isClosing: boolean;
  closingAnimation?: SheetAnimation;
  afterClosed: (() => void)[];
  /** It was presented again while it was closing. */
  reopens: boolean;
};

export type RenderSheet = (components: SheetComponents, sheet: OpenSheet) => ReactNode;

/** The props of `Modal` or `ScrollableModal` that are passed on to the component that renders the sheet. */
export type FrameProps<Props> = Omit<Props, "id" | "modalRef" | "sheetRef" | "aria-label" | "onDismiss"> & {
  open: OpenSheet;
};

export type SheetListProps<Item> = FlatListProps<Item> & {
  /** For several lists in one sheet: React Navigation's `useFocusEffect`, so that the sheet moves with the focused list. */
  focusHook?: (effect: EffectCallback) => void;
};

/** The components that render sheets. They load later, with the libraries for gestures and animations. */
export type SheetComponents = {
  FixedSheet: ComponentType<FrameProps<ModalProps>>;
  ScrollingSheet: ComponentType<FrameProps<ScrollableModalProps>>;
  SheetList: ComponentType<SheetListProps<unknown>>;
  /** All open sheets, each above those opened before it. */
  OpenSheets: ComponentType<{ components: SheetComponents; sheets: readonly OpenSheet[] }>;
};

/** Returns the sheet that covers the others, leaving out those that are closing. */
export const topmost = (sheets: readonly OpenSheet[]) =>
  sheets.filter(({ isClosing }) => !isClosing).sort((a, b) => b.level - a.level)[0];

type State = { sheets: readonly OpenSheet[]; aboveSheets: ReactNode };

/**
 * Holds the open sheets of all hosts. Only the stack decides what is open. Bottom Sheet only animates it, so no call
 * depends on how far an animation has come.
 */
export function createSheetStack(isRendered: boolean) {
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
    noteScreenChange();
    if (open?.isClosing) change(sheet, { reopens: true });
    else if (open) change(sheet, { level: count });
    else {
      const moving = { hasOpened: false, isClosing: false, reopens: false, afterClosed: [] };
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
      // Bottom Sheet hasn't mounted the sheet yet, so no animation would end.
      if (!sheet.frame) markClosed(sheet);
    }
  }

  /** Call it when the sheet has left the screen. */
  function markClosed(sheet: Sheet) {
    const open = find(sheet);
    if (!open) return;
    noteScreenChange();
    setState(({ sheets }) => ({ sheets: sheets.filter((other) => other !== open) }));
    sheet.onDismiss?.();
    for (const follow of open.afterClosed) follow();
    if (open.reopens) present(sheet);
  }

  function dismissAll(matches: (sheet: Sheet) => boolean, afterClosed?: () => void) {
    const matching = getState().sheets.filter(({ sheet }) => matches(sheet));
    let left = matching.length;
    if (left === 0) afterClosed?.();
    for (const { sheet } of matching)
      dismiss(sheet, undefined, () => {
        left -= 1;
        if (left === 0) afterClosed?.();
      });
  }

  return {
    isRendered,
    store,
    present,
    dismiss,
    markClosed,
    dismissAll,

    /** Closes the named sheet of a host. Without a name it closes the topmost one. */
    dismissOne(host: object, name?: string) {
      const top = topmost(
        getState().sheets.filter(({ sheet }) => sheet.host === host && (!name || sheet.name === name)),
      );
      if (top) dismiss(top.sheet);
    },

    /** Call it when the opening animation has ended, which takes a while on slow phones. */
    markOpened(sheet: Sheet) {
      noteScreenChange();
      change(sheet, { hasOpened: true });
    },

    /** Call it when the user has dragged the sheet away. */
    markClosing: (sheet: Sheet) => change(sheet, { isClosing: true }),

    /** A closing sheet keeps its last content, even if its component renders something else. */
    render(sheet: Sheet, render: RenderSheet) {
      if (!find(sheet)?.isClosing) change(sheet, { render });
    },

    /** Call it when the sheet's component has unmounted. */
    remove(sheet: Sheet) {
      change(sheet, { reopens: false });
      markClosed(sheet);
    },
  };
}

export type SheetStack = ReturnType<typeof createSheetStack>;

/** Outside every host, calls go to a stack that isn't rendered. */
export const SheetStackContext = createContext(createSheetStack(false));
export const HostContext = shareWithSheets(createContext<object>({}));
