import { type RouteProp, useIsFocused, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent, useRef } from "react";

/** The tabs' params. With a bet's id, the tab scrolls to that bet and focuses its stake. */
export type BetSlipTabs = Record<"Combo" | "Singles", { betId: string } | undefined>;

/** Calls `show` with the bet in the tab's route params, once for each navigation. Returns whether there are any params. */
export function useShownBet(show: (betId: string) => void) {
  const { params } = useRoute<RouteProp<BetSlipTabs>>();
  // Fields of a tab that isn't in front can't take the focus.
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
