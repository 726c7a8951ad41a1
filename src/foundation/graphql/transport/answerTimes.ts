import { type Exchange, makeOperation, type Operation } from "urql";
import { map, pipe, tap } from "wonka";
import { holdTime } from "../../rest/answeredAt";
import { holdAskedAt } from "../askedAt";

/** Remembers when each answer was asked for and given. The kit's results don't tell, so each request keeps its own times. */
export const answerTimes =
  (fetchAnswer: typeof fetch): Exchange =>
  ({ forward }) => {
    const answers = new WeakMap<Operation, { asked: number; headers: Headers }>();
    const withHeaders = (operation: Operation) => {
      const sent: Operation = makeOperation(operation.kind, operation, {
        ...operation.context,
        fetch: async (address, request) => {
          const asked = performance.now();
          const answer = await fetchAnswer(address, request);
          answers.set(sent, { asked, headers: answer.headers });
          return answer;
        },
      });
      return sent;
    };
    return (operations) =>
      pipe(
        forward(pipe(operations, map(withHeaders))),
        tap(({ data, operation }) => {
          const answer = answers.get(operation);
          if (!answer) return;
          holdTime(data, answer.headers);
          holdAskedAt(data, answer.asked);
        }),
      );
  };
