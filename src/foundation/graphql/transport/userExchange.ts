import { type Exchange, makeErrorResult, type Operation, type OperationResult } from "urql";
import { makeSubject, map, merge, pipe, tap } from "wonka";
import { createSameUserCheck, SignedOutError } from "../../stores/userData";

/**
 * Creates an exchange that binds a client to the current user. After sign-out, `isForCurrentUser` returns false and all responses are
 * errors. `clearResults` then removes the data from open screens, which would otherwise show it until the next client has loaded new
 * data.
 */
export function createUserExchange() {
  const isForCurrentUser = createSameUserCheck();
  const openOperations = new Map<number, Operation>();
  const emptyResults = makeSubject<OperationResult>();

  const track = (operation: Operation) => {
    if (operation.kind === "teardown") openOperations.delete(operation.key);
    else if (operation.kind !== "mutation") openOperations.set(operation.key, operation);
  };
  const userExchange: Exchange =
    ({ forward }) =>
    (operations) =>
      merge([
        emptyResults.source,
        pipe(
          forward(pipe(operations, tap(track))),
          map((result) => (isForCurrentUser() ? result : makeErrorResult(result.operation, new SignedOutError()))),
        ),
      ]);

  const clearResults = () => {
    for (const operation of openOperations.values())
      emptyResults.next({ operation, data: null, error: undefined, stale: false, hasNext: false });
  };
  return { userExchange, isForCurrentUser, clearResults };
}
