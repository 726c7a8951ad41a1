import { act, renderHook } from "@testing-library/react-native";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { queryClient, RestQueryClientProvider } from "../../foundation/rest/queryClient";
import { flushPromises } from "../../foundation/testing/heldRequests";
import { signInAs } from "../../foundation/testing/signedIn";
import { control, resetBackend, runServices } from "../../foundation/testing/unreliableNetwork";
import * as money from "../../session/account/refetchBalanceAndLimits";
import { getKnownEntry, hasEnded } from "../entries/knownEntries";
import { CancelEntryDocument } from "../graphql/documents";
import { useInfiniteFilteredEntries } from "./useInfiniteFilteredEntries";

/** Has 200 open entries. */
const sub = "1013";

const accessTokens = runServices("fantasy");
beforeAll(async () => {
  await resetBackend();
  signInAs(sub, accessTokens[sub]);
});
afterAll(() => queryClient.clear());

test("an entry with a pending cancellation is listed as open", async () => {
  await control("switches", { "fantasy.cancelEntry": "always requested" });
  const { result } = await renderHook(() => useInfiniteFilteredEntries({ status: "PENDING" }), {
    wrapper: RestQueryClientProvider,
  });
  const read = () => act(() => result.current.refetch().then(flushPromises));
  await read();
  const [newest = ""] = result.current.data?.ids ?? [];
  await control("fantasy/entries", { id: newest, age: 0 });
  await graphqlClient.getState().mutation(CancelEntryDocument, { id: newest }).toPromise();
  await read();
  expect([getKnownEntry(newest)?.status, result.current.data?.ids[0]]).toEqual(["CANCEL_REQUESTED", newest]);
});

test("200 entries are listed without gaps or duplicates, although one is settled with each page that loads", async () => {
  jest.spyOn(money, "refetchBalanceAndLimits").mockImplementation();
  const { result } = await renderHook(() => useInfiniteFilteredEntries({ status: "PENDING" }), {
    wrapper: RestQueryClientProvider,
  });
  const { refetch, fetchNextPage } = result.current;
  const wait = (reading: Promise<unknown>) => act(() => reading.then(flushPromises));
  const listed = () => result.current.data?.ids ?? [];

  await control("switches", { "fantasy.listEntries": "settling" });
  await wait(refetch());
  while (result.current.data?.hasMore) await wait(fetchNextPage());
  const seen = listed();
  expect([seen.length, new Set(seen).size]).toEqual([200, 200]);

  await wait(refetch());
  await control("switches", { "fantasy.listEntries": "fine" });
  const afterBusyRefresh = listed();
  await wait(refetch());
  const open = listed();
  expect(open.length).toBeLessThan(170);
  expect(open.filter((id) => !afterBusyRefresh.includes(id))).toEqual([]);
  expect(open.filter((id) => hasEnded(getKnownEntry(id) ?? { status: null }))).toEqual([]);
});

test("a list without the entries that the service has counted is an error, not an empty list", async () => {
  const page = { content: [], currentPage: 0, totalPages: 1, totalItems: 1 };
  const response = { toPromise: async () => ({ data: { getFilteredEntriesByPage: page } }) };
  jest.spyOn(graphqlClient.getState(), "query").mockReturnValue(response as never);
  const { result } = await renderHook(() => useInfiniteFilteredEntries({ result: "WIN" }), {
    wrapper: RestQueryClientProvider,
  });
  await act(() => result.current.refetch().then(flushPromises));
  expect(result.current).toMatchObject({ hasFailed: true, data: undefined });
});
