import { type Exchange, makeErrorResult, type Operation, type OperationResult } from "urql";
import { makeSubject, map, merge, pipe, tap } from "wonka";
import { UserLeftError, watchUser } from "../../stores/userData";

/**
 * Keeps a client to the user it was built for. `emptyAnswers` takes away what the open screens hold of its answers:
 * they would show it until the next client has new ones. What arrives after the user has left is a failure.
 */
export function forOneUser() {
  const isStillHere = watchUser();
  const open = new Map<number, Operation>();
  const emptied = makeSubject<OperationResult>();

  const follow = (operation: Operation) => {
    if (operation.kind === "teardown") open.delete(operation.key);
    else if (operation.kind !== "mutation") open.set(operation.key, operation);
  };
  const exchange: Exchange =
    ({ forward }) =>
    (operations) =>
      merge([
        emptied.source,
        pipe(
          forward(pipe(operations, tap(follow))),
          map((result) => (isStillHere() ? result : makeErrorResult(result.operation, new UserLeftError()))),
        ),
      ]);

  const emptyAnswers = () => {
    for (const operation of open.values())
      emptied.next({ operation, data: null, error: undefined, stale: false, hasNext: false });
  };
  return { exchange, isStillHere, emptyAnswers };
}
