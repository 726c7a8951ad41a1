/** A request that can be sent before its response is needed. The first call after `startPrefetch` gets that response. */
export function prefetchable<Result>(request: () => Promise<Result>) {
  let prefetched: Promise<Result> | undefined;
  const take = () => {
    const response = prefetched ?? request();
    prefetched = undefined;
    return response;
  };
  const startPrefetch = () => {
    prefetched = request();
    prefetched.catch(() => {});
  };
  return Object.assign(take, { startPrefetch });
}
