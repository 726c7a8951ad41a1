import { useCallback, useState } from "react";

/** What a pull-to-refresh control needs. The flag stands only for refreshes that `onRefresh` has started. */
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
