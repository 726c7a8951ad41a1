import { type RouteProp, useIsFocused, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent, useRef } from "react";

/** With the id of a bet, a tab shows that bet and opens its stake. */
export type BetSlipTabs = Record<"Combo" | "Singles", { betId: string } | undefined>;

/** Has the calling tab show the bet that its route names, once for each time that something has led there. Tells whether it ever has. */
export function useShownBet(show: (betId: string) => void) {
  const { params } = useRoute<RouteProp<BetSlipTabs>>();
  // Before that, no field in it takes the focus.
  const isInFront = useIsFocused();
  const shown = useRef<typeof params>(undefined);
  const showOnce = useEffectEvent((place: NonNullable<typeof params>) => {
    if (place !== shown.current) show(place.betId);
    shown.current = place;
  });
  useEffect(() => {
    if (isInFront && params) showOnce(params);
  }, [isInFront, params]);
  return !!params;
}
