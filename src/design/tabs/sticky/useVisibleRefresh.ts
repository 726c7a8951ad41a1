import { useCallback, useEffect, useRef, useState } from "react";

/** How long the indicator stays after a refresh has ended. */
const INDICATOR_MS = 700;

/** Shows the refresh indicator long enough to be seen, even if the refresh ends at once. */
export function useVisibleRefresh(onRefresh: () => unknown) {
  const [isIndicatorShown, setIsIndicatorShown] = useState(false);
  const hideTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(hideTimer.current), []);
  const refresh = useCallback(
    async (operation: () => unknown = onRefresh) => {
      clearTimeout(hideTimer.current); // of an earlier refresh, which would hide the indicator of this one
      setIsIndicatorShown(true);
      try {
        await operation();
      } finally {
        clearTimeout(hideTimer.current);
        hideTimer.current = setTimeout(() => setIsIndicatorShown(false), INDICATOR_MS);
      }
    },
    [onRefresh],
  );
  return { isIndicatorShown, refresh };
}
