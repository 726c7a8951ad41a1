import { use, useMemo } from "react";
import { useStore } from "zustand";
import { SheetHostContext, SheetStackContext, topmost } from "./stack/sheetStack";

/** Functions that close open sheets. They are stable. */
export function useModals() {
  const stack = use(SheetStackContext);
  const host = use(SheetHostContext);
  return useMemo(
    () => ({
      /** Closes the named sheet of the nearest `SheetHost` around the caller. Without a name it closes the topmost one. */
      dismiss: (name?: string) => stack.dismissOne(host, name),
      /** Closes every open sheet of the app. What follows, such as a navigation, belongs in `afterClosed`. */
      dismissAll: (afterClosed?: () => void) => stack.dismissAll(() => true, afterClosed),
      /** Closes every open sheet that the user could dismiss, before something else opens. */
      dismissAllDismissible: (afterClosed: () => void) =>
        stack.dismissAll(({ isPersistent }) => !isPersistent, afterClosed),
      /** Closes every open sheet of the nearest `SheetHost` only. */
      dismissHost: (afterClosed?: () => void) => stack.dismissAll((sheet) => sheet.host === host, afterClosed),
    }),
    [stack, host],
  );
}

/** Whether any sheet covers the screens. */
export const useIsSheetOpen = () =>
  useStore(use(SheetStackContext).store, ({ sheets }) => topmost(sheets) !== undefined);

/** Whether the named sheet has opened and covers all others. */
export const useIsSheetInFront = (name: string) =>
  useStore(use(SheetStackContext).store, ({ sheets }) => {
    const top = topmost(sheets);
    return top?.sheet.name === name && top.hasOpened;
  });
