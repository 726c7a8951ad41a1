import { type Exchange, makeOperation, type Operation } from "urql";
import { fromArray, makeSubject, merge, mergeMap, pipe, tap } from "wonka";

/**
 * Creates an exchange that sends all running queries again after each mutation, because their responses may be from before the change.
 * `restartQueries` does the same after other changes. Callers notice nothing but the longer wait. Only one request of a query runs at a
 * time: if the query is repeated, the former request is cancelled.
 */
export function createRestartExchange() {
  const running = new Map<number, Operation>();
  const restarted = makeSubject<Operation>();
  const restartQueries = () => {
    for (const query of [...running.values()]) restarted.next(query);
  };

  const cancelFormerRequest = (operation: Operation) => {
    const { kind, key } = operation;
    const isRepeated = kind === "query" && running.has(key);
    if (kind === "query") running.set(key, operation);
    if (kind === "teardown") running.delete(key);
    return fromArray(isRepeated ? [makeOperation("teardown", operation), operation] : [operation]);
  };
  const restartExchange: Exchange =
    ({ forward }) =>
    (operations) =>
      pipe(
        forward(pipe(merge([operations, restarted.source]), mergeMap(cancelFormerRequest))),
        tap(({ operation: { kind, key } }) => {
          if (kind === "query") running.delete(key);
          if (kind === "mutation") restartQueries();
        }),
      );
  return { restartExchange, restartQueries };
}
