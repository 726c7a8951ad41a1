import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";

/** Retries every `period` milliseconds while something has failed and the screen is focused. Phones don't report reconnects. */
export function useRetries(hasFailed: boolean, retry: () => unknown, period = 5000) {
  const isActive = useIsFocused() && hasFailed;
  const retryNow = useEffectEvent(() => void retry());
  useEffect(() => {
    if (!isActive) return;
    const timer = setInterval(() => retryNow(), period);
    return () => clearInterval(timer);
  }, [isActive, period]);
}
