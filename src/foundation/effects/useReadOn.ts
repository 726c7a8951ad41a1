import { useCallback, useEffect, useState } from "react";

type Pages = { error: unknown; isFetching: boolean; fetchNextPage: () => Promise<{ isError: boolean }> };

/**
 * Gives what a list calls when its end is near. A list says so only once, also while something else is being read or
 * can't be: the next page is then read afterwards.
 */
export function useReadOn({ error, isFetching, fetchNextPage }: Pages) {
  const [wantsMore, setWantsMore] = useState(false);
  useEffect(() => {
    if (wantsMore && !isFetching && !error) void fetchNextPage().then(({ isError }) => setWantsMore(isError));
  }, [wantsMore, isFetching, error, fetchNextPage]);
  return useCallback(() => setWantsMore(true), []);
}
