import { useBackHandler } from "../screen/useBackHandler";
import { useEscapeKey } from "./useEscapeKey";

/** Closes a sheet by the back button and, in browsers, by Escape. Give `close` while it is open. */
export function useClosingKeys(close: (() => void) | undefined, level = 0) {
  useBackHandler(close, level);
  useEscapeKey(close, level);
}

/** Stands for a sheet that has nothing to show yet: its code is on its way. */
export function ClosingKeys({ close }: { close: () => void }) {
  useClosingKeys(close);
  return null;
}
