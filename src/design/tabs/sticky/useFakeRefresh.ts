import { useCallback, useEffect, useRef, useState } from "react";

/** How long the indicator stays after a refresh has ended. */
const REST_MS = 700;

/** Shows the refresh indicator long enough to be seen, even if the refresh ends at once. */
export function useFakeRefresh(onRefresh: () => unknown) {
  const [fakeLoading, setFakeLoading] = useState(false);
  const hideTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(hideTimer.current), []);
  const fakeRefresh = useCallback(
    async (operation: () => unknown = onRefresh) => {
      setFakeLoading(true);
      try {
        await operation();
      } finally {
        clearTimeout(hideTimer.current);
        hideTimer.current = setTimeout(() => setFakeLoading(false), REST_MS);
      }
    },
    [onRefresh],
  );
  return { fakeLoading, fakeRefresh };
}
