import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";

/** Tries again by itself as long as something has failed and the screen is in front: nobody tells when a connection is back. */
export function useRetries(hasFailed: boolean, retry: () => unknown, period = 5000) {
  const isWanted = useIsFocused() && hasFailed;
  const tryAgain = useEffectEvent(() => void retry());
  useEffect(() => {
    if (!isWanted) return;
    const timer = setInterval(() => tryAgain(), period);
    return () => clearInterval(timer);
  }, [isWanted, period]);
}
