import { useCallback, useEffect, useState } from "react";

type Pages = { error: unknown; isFetching: boolean; fetchNextPage: () => Promise<{ isError: boolean }> };

/**
 * Returns a list's `onEndReached`, which loads the next page. Lists call it only once, even while another request is running or
 * has failed, so the next page is then loaded afterwards.
 */
export function useReadOn({ error, isFetching, fetchNextPage }: Pages) {
  const [wantsMore, setWantsMore] = useState(false);
  useEffect(() => {
    if (wantsMore && !isFetching && !error) void fetchNextPage().then(({ isError }) => setWantsMore(isError));
  }, [wantsMore, isFetching, error, fetchNextPage]);
  return useCallback(() => setWantsMore(true), []);
}
