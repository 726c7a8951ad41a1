import { type Exchange, makeOperation, type Operation } from "urql";
import { map, pipe, tap } from "wonka";
import { rememberTime } from "../../rest/answeredAt";
import { holdAskedAt } from "../askedAt";

/** Remembers when each answer was requested and sent, for `askedAt` and `answeredAt`. urql's results don't include that. */
export const timesExchange =
  (fetchAnswer: typeof fetch): Exchange =>
  ({ forward }) => {
    const requests = new WeakMap<Operation, { askedAt: number; headers: Headers }>();
    const withTimes = (operation: Operation) => {
      const sent: Operation = makeOperation(operation.kind, operation, {
        ...operation.context,
        fetch: async (address, request) => {
          const askedAt = performance.now();
          const answer = await fetchAnswer(address, request);
          requests.set(sent, { askedAt, headers: answer.headers });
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
          holdAskedAt(data, answer.askedAt);
        }),
      );
  };
