import { type ComponentType, createContext, type EffectCallback, type ReactNode } from "react";
import type { FlatListProps } from "react-native";
import { createStore } from "zustand/vanilla";
import { noteScreenChange } from "../../../device/presses/screenChanges";
import { shareWithSheets } from "../../../foundation/sheetContexts";
import type { ModalProps, ScrollableModalProps, SheetAnimation, SheetHandle } from "../types";

/** A sheet as its component registers it, open or not. */
export type Sheet = {
  name: string;
  host: object;
  /** Screen readers announce the sheet by it. */
  label?: string;
  onDismiss?: () => void;
  /** Only the sheet's own controls close it. */
  isPersistent?: boolean;
  /** Bottom Sheet's handle, while the sheet is on screen. */
  bottomSheet?: Pick<SheetHandle, "snapToIndex" | "collapse"> | null;
};

/** A sheet on the screen, from the call that opens it until its closing animation has ended. */
export type OpenSheet = {
  sheet: Sheet;
  /** Each opening has its own key, and starts with fresh content. */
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
  /** Whether it opens again once it has closed, because it was presented while it was closing. */
  reopens: boolean;
};

export type RenderSheet = (components: SheetComponents, openSheet: OpenSheet) => ReactNode;

/** The props of `Modal` or `ScrollableModal` that are passed on to the component that renders the sheet. */
export type FrameProps<Props> = Omit<Props, "id" | "modalRef" | "sheetRef" | "aria-label" | "onDismiss"> & {
  openSheet: OpenSheet;
};

export type SheetListProps<Item> = FlatListProps<Item> & {
  /**
   * For several lists in one sheet: React Navigation's `useFocusEffect`, so that the sheet moves with the focused list.
   */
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

type State = {
  sheets: readonly OpenSheet[];
  /** Rendered over all sheets. */
  toasts: ReactNode;
};

/**
 * Holds the open sheets of all hosts. The stack alone decides what is open, and Bottom Sheet only animates it. So calls
 * work at any moment of an animation.
 *
 * `isRendered` is false only for the default stack, which callers outside every `SheetHost` get: its sheets never show. By that,
 * the outermost `SheetHost` knows that it must create the stack that is rendered.
 */
export function createSheetStack(isRendered: boolean) {
  const store = createStore<State>(() => ({ sheets: [], toasts: null }));
  const { getState, setState } = store;
  /** How often a sheet was presented. Numbers the keys and levels. */
  let presentCount = 0;

  const findOpenSheet = (sheet: Sheet) => getState().sheets.find((openSheet) => openSheet.sheet === sheet);

  const updateOpenSheet = (sheet: Sheet, changes: Partial<OpenSheet>) =>
    setState(({ sheets }) => ({
      sheets: sheets.map((openSheet) => (openSheet.sheet === sheet ? { ...openSheet, ...changes } : openSheet)),
    }));

  function present(sheet: Sheet) {
    const openSheet = findOpenSheet(sheet);
    presentCount += 1;
    noteScreenChange();
    if (openSheet?.isClosing) updateOpenSheet(sheet, { reopens: true });
    else if (openSheet) updateOpenSheet(sheet, { level: presentCount });
    else {
      const newSheet: OpenSheet = {
        sheet,
        key: presentCount,
        level: presentCount,
        hasOpened: false,
        isClosing: false,
        reopens: false,
        afterClosed: [],
      };
      setState(({ sheets }) => ({ sheets: [...sheets, newSheet] }));
    }
  }

  function dismiss(sheet: Sheet, closingAnimation?: SheetAnimation, afterClosed?: () => void) {
    const openSheet = findOpenSheet(sheet);
    if (!openSheet) afterClosed?.();
    else {
      updateOpenSheet(sheet, {
        isClosing: true,
        reopens: false,
        closingAnimation: openSheet.isClosing ? openSheet.closingAnimation : closingAnimation,
        afterClosed: afterClosed ? [...openSheet.afterClosed, afterClosed] : openSheet.afterClosed,
      });
      // Bottom Sheet hasn't mounted the sheet yet, so no animation would end.
      if (!sheet.bottomSheet) markClosed(sheet);
    }
  }

  /** Call it when the sheet has left the screen. */
  function markClosed(sheet: Sheet) {
    const openSheet = findOpenSheet(sheet);
    if (!openSheet) return;
    noteScreenChange();
    setState(({ sheets }) => ({ sheets: sheets.filter((other) => other !== openSheet) }));
    sheet.onDismiss?.();
    for (const callback of openSheet.afterClosed) callback();
    if (openSheet.reopens) present(sheet);
  }

  /** Closes every open sheet for which `matches` returns true. `afterClosed` is called once all of them have closed. */
  function dismissAll(matches: (sheet: Sheet) => boolean, afterClosed?: () => void) {
    const matching = getState().sheets.filter(({ sheet }) => matches(sheet));
    let remaining = matching.length;
    if (remaining === 0) afterClosed?.();
    for (const { sheet } of matching)
      dismiss(sheet, undefined, () => {
        remaining -= 1;
        if (remaining === 0) afterClosed?.();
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
      updateOpenSheet(sheet, { hasOpened: true });
    },

    /** Call it when the user has dragged the sheet away. */
    markClosing: (sheet: Sheet) => updateOpenSheet(sheet, { isClosing: true }),

    /** A closing sheet keeps its last content, even if its component renders something else. */
    render(sheet: Sheet, render: RenderSheet) {
      if (!findOpenSheet(sheet)?.isClosing) updateOpenSheet(sheet, { render });
    },

    /** Call it when the sheet's component has unmounted. */
    remove(sheet: Sheet) {
      updateOpenSheet(sheet, { reopens: false });
      markClosed(sheet);
    },
  };
}

export type SheetStack = ReturnType<typeof createSheetStack>;

/** Without a `SheetHost` around the caller, calls go to a stack that isn't rendered. */
export const SheetStackContext = createContext(createSheetStack(/* isRendered */ false));
/** Identifies the nearest `SheetHost`, so that `useModals` can close its sheets. */
export const SheetHostContext = shareWithSheets(createContext<object>({}));
