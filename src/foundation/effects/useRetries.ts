import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";

const PERIOD = 5000;

/** Tries again by itself as long as something has failed and the screen is in front: nobody tells when a connection is back. */
export function useRetries(hasFailed: boolean, retry: () => unknown) {
  const isWanted = useIsFocused() && hasFailed;
  const tryAgain = useEffectEvent(() => void retry());
  useEffect(() => {
    if (!isWanted) return;
    const timer = setInterval(() => tryAgain(), PERIOD);
    return () => clearInterval(timer);
  }, [isWanted]);
}
