import { type Exchange, makeOperation, type Operation } from "urql";
import { map, pipe, tap } from "wonka";
import { holdTime } from "../../rest/answeredAt";

/** Remembers when the service gave each answer. The kit's results don't hold the answer's headers, so each request keeps its own. */
export const answerTimes =
  (fetchAnswer: typeof fetch): Exchange =>
  ({ forward }) => {
    const headersOf = new WeakMap<Operation, Headers>();
    const withHeaders = (operation: Operation) => {
      const sent: Operation = makeOperation(operation.kind, operation, {
        ...operation.context,
        fetch: async (address, request) => {
          const answer = await fetchAnswer(address, request);
          headersOf.set(sent, answer.headers);
          return answer;
        },
      });
      return sent;
    };
    return (operations) =>
      pipe(
        forward(pipe(operations, map(withHeaders))),
        tap(({ data, operation }) => {
          const headers = headersOf.get(operation);
          if (headers) holdTime(data, headers);
        }),
      );
  };
