import { currentUser } from "../user";
import { toQuery } from "./queries";

const failed = new Error("down");

test.each<[name: string, state: { guest: boolean; error?: Error; fetching?: boolean }, requestPolicies: string[]]>([
  ["a user's refetch skips the cache", { guest: false }, ["network-only"]],
  ["a guest gets the cached response", { guest: true }, ["cache-first"]],
  ["a guest's failed query is sent again", { guest: true, error: failed }, ["network-only"]],
  ["a refetch joins a running request", { guest: false, fetching: true }, []],
])("%s", (_, { guest, error, fetching = false }, requestPolicies) => {
  jest.spyOn(currentUser, "getState").mockReturnValue({ ...currentUser.getState(), guest });
  const execute = jest.fn();
  toQuery([{ error, fetching } as never, execute]).refetch({ cancelRefetch: false });
  expect(execute.mock.calls.map(([{ requestPolicy }]) => requestPolicy)).toEqual(requestPolicies);
});
