import { type Exchange, makeOperation, type Operation } from "urql";
import { map, pipe, tap } from "wonka";
import { rememberResponseDate, setServiceTime } from "../../rest/responseDate";
import { rememberRequestTime } from "../responseInfo";

/** Sends the request of an operation. */
export type FetchResponse = (operation: Operation, address: string, request?: RequestInit) => Promise<Response>;

/**
 * Remembers when each response was requested and sent, for `requestedAt` and `respondedAt`. urql's results don't include that, so this
 * makes `fetchExchange` fetch by a function that notes it and calls `fetchResponse`.
 */
export const timesExchange =
  (fetchResponse: FetchResponse): Exchange =>
  ({ forward }) => {
    const responses = new WeakMap<Operation, { requestedAt: number; headers: Headers }>();
    const withTimes = (operation: Operation) => {
      const sent: Operation = makeOperation(operation.kind, operation, {
        ...operation.context,
        fetch: async (address, request) => {
          const requestedAt = performance.now();
          const response = await fetchResponse(operation, String(address), request);
          responses.set(sent, { requestedAt, headers: response.headers });
          return response;
        },
      });
      return sent;
    };
    return (operations) =>
      pipe(
        forward(pipe(operations, map(withTimes))),
        tap(({ data, operation }) => {
          const response = responses.get(operation);
          if (!response) return;
          rememberResponseDate(data, response.headers);
          setServiceTime(response.headers, response.requestedAt);
          rememberRequestTime(data, response.requestedAt);
        }),
      );
  };
