/** A request that can be sent before its answer is needed. The first call after `startPrefetch` gets that answer. */
export function prefetchable<Answer>(request: () => Promise<Answer>) {
  let prefetched: Promise<Answer> | undefined;
  const take = () => {
    const answer = prefetched ?? request();
    prefetched = undefined;
    return answer;
  };
  const startPrefetch = () => {
    prefetched = request();
    prefetched.catch(() => {});
  };
  return Object.assign(take, { startPrefetch });
}
