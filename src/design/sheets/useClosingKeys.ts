import { useIsFocused } from "@react-navigation/native";
import { useOverlayBackHandler } from "../screen/useBackHandler";
import { useEscapeKey } from "./useEscapeKey";

/**
 * Lets the back button and, in browsers, Escape close an overlay that covers all screens. Pass `close` while it is
 * open. Of several open overlays, the one opened last closes first. Change `level` when an open one moves to the front:
 * it then closes first.
 */
export function useOverlayClosingKeys(close: (() => void) | undefined, level = 0) {
  useOverlayBackHandler(close, level);
  useEscapeKey(close, level);
}

/**
 * Like `useOverlayClosingKeys`, for an overlay inside a screen. It is inactive while another screen covers that screen.
 */
export const useClosingKeys = (close: (() => void) | undefined) =>
  useOverlayClosingKeys(useIsFocused() ? close : undefined);

/** Closes a sheet whose code is still loading. */
export function ClosingKeys({ close }: { close: () => void }) {
  useOverlayClosingKeys(close);
  return null;
}
