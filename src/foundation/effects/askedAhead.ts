/** A question that may be asked before anybody needs the answer. That answer then serves the first who asks. */
export function askedAhead<Answer>(ask: () => Promise<Answer>) {
  let ahead: Promise<Answer> | undefined;
  const take = () => {
    const answer = ahead ?? ask();
    ahead = undefined;
    return answer;
  };
  const askAhead = () => {
    ahead = ask();
    ahead.catch(() => {});
  };
  return Object.assign(take, { askAhead });
}
