import { useCallback, useState } from "react";

/** State for a pull-to-refresh control. Only refreshes that `onRefresh` starts set the flag. */
export function useForceRefresh(refetch: () => Promise<unknown>) {
  const [forceRefreshing, setForceRefreshing] = useState(false);
  const onRefresh = useCallback(async () => {
    setForceRefreshing(true);
    try {
      await refetch();
    } finally {
      setForceRefreshing(false);
    }
  }, [refetch]);
  return { forceRefreshing, onRefresh };
}
