/** A request that can be sent before its answer is needed. The first call after `askAhead` gets that answer. */
export function askedAhead<Answer>(request: () => Promise<Answer>) {
  let prefetched: Promise<Answer> | undefined;
  const take = () => {
    const answer = prefetched ?? request();
    prefetched = undefined;
    return answer;
  };
  const askAhead = () => {
    prefetched = request();
    prefetched.catch(() => {});
  };
  return Object.assign(take, { askAhead });
}
