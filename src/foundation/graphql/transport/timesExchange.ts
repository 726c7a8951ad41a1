import { type Exchange, makeOperation, type Operation } from "urql";
import { map, pipe, tap } from "wonka";
import { rememberTime } from "../../rest/answeredAt";
import { rememberRequestTime } from "../answerInfo";

/** Remembers when each answer was requested and sent, for `requestedAt` and `answeredAt`. urql's results don't include that. */
export const timesExchange =
  (fetchAnswer: typeof fetch): Exchange =>
  ({ forward }) => {
    const requests = new WeakMap<Operation, { requestedAt: number; headers: Headers }>();
    const withTimes = (operation: Operation) => {
      const sent: Operation = makeOperation(operation.kind, operation, {
        ...operation.context,
        fetch: async (address, request) => {
          const requestedAt = performance.now();
          const answer = await fetchAnswer(address, request);
          requests.set(sent, { requestedAt, headers: answer.headers });
          return answer;
        },
      });
      return sent;
    };
    return (operations) =>
      pipe(
        forward(pipe(operations, map(withTimes))),
        tap(({ data, operation }) => {
          const answer = requests.get(operation);
          if (!answer) return;
          rememberTime(data, answer.headers);
          rememberRequestTime(data, answer.requestedAt);
        }),
      );
  };
