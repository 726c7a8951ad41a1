import { type RouteProp, useIsFocused, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent, useRef } from "react";

/** The tabs' params. `betId` is the bet whose stake the tab focuses. */
export type BetSlipTabParams = Record<"Combo" | "Singles", { betId: string } | undefined>;

/** Calls `showBet` with the bet in the tab's route params, once for each navigation. Returns whether there is one. */
export function useBetInRoute(showBet: (betId: string) => void) {
  const { params } = useRoute<RouteProp<BetSlipTabParams>>();
  // Fields on a hidden tab can't take the focus.
  const isFocused = useIsFocused();
  const lastShown = useRef<typeof params>(undefined);
  const showOnce = useEffectEvent((requested: NonNullable<typeof params>) => {
    if (requested !== lastShown.current) showBet(requested.betId);
    lastShown.current = requested;
  });
  useEffect(() => {
    if (isFocused && params) showOnce(params);
  }, [isFocused, params]);
  return !!params;
}
