import { use, useMemo } from "react";
import { useStore } from "zustand";
import { HostContext, StageContext, topmost } from "./stage/stage";

/** Closes open sheets. The calls stay the same for as long as the caller is mounted. */
export function useModals() {
  const stage = use(StageContext);
  const host = use(HostContext);
  return useMemo(
    () => ({
      /** Closes the named sheet of the nearest host, or without a name its topmost. */
      dismiss: (name?: string) => stage.dismissOne(host, name),
      /** Closes every open sheet of the app. What follows, as a change of screen, can wait for that. */
      dismissAll: (afterClosed?: () => void) => stage.dismissAll(() => true, afterClosed),
      /** Closes every open sheet that the user could close by hand, before something else opens. */
      makeWay: (afterClosed: () => void) => stage.dismissAll(({ isFirm }) => !isFirm, afterClosed),
      /** Closes every open sheet of the nearest host only. */
      dismissHost: (afterClosed?: () => void) => stage.dismissAll((sheet) => sheet.host === host, afterClosed),
    }),
    [stage, host],
  );
}

/** Whether any sheet covers the screens. */
export const useIsSheetOpen = () => useStore(use(StageContext).store, ({ sheets }) => topmost(sheets) !== undefined);

/** Whether the named sheet stands on top of all others. */
export const useIsSheetInFront = (name: string) =>
  useStore(use(StageContext).store, ({ sheets }) => {
    const top = topmost(sheets);
    return top?.sheet.name === name && top.isStanding;
  });
