import { useIsFocused } from "@react-navigation/native";
import { useOverlayBackHandler } from "../screen/useBackHandler";
import { useEscapeKey } from "./useEscapeKey";

/** Closes a sheet above all screens by the back button and, in browsers, by Escape. Give `close` while it is open. */
export function useOverlayClosingKeys(close: (() => void) | undefined, level = 0) {
  useOverlayBackHandler(close, level);
  useEscapeKey(close, level);
}

/** The same for what is part of a screen. It lets go of the keys while another screen covers it. */
export const useClosingKeys = (close: (() => void) | undefined) =>
  useOverlayClosingKeys(useIsFocused() ? close : undefined);

/** Stands for a sheet that has nothing to show yet: its code is on its way. */
export function ClosingKeys({ close }: { close: () => void }) {
  useOverlayClosingKeys(close);
  return null;
}
