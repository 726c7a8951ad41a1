import { QueryClient, QueryClientProvider, useInfiniteQuery } from "@tanstack/react-query";
import { act, render } from "@testing-library/react-native";
import { type ReactElement, useEffect, useLayoutEffect } from "react";
import { useLoadMore, withPageRetries } from "./requests";

const client = new QueryClient({
  defaultOptions: { queries: { retry: false, networkMode: "always", staleTime: Number.POSITIVE_INFINITY } },
});

type Request = { respond: () => void; fail: () => void };
const requests: Request[] = [];
/** Counts the requests, so that each response tells how new it is. */
let requestCount = 0;

const useThreePages = () =>
  useInfiniteQuery({
    queryKey: ["list"],
    queryFn: ({ pageParam: page }) => {
      const response = { page, request: ++requestCount };
      return new Promise<typeof response>((resolve, reject) => {
        requests.push({ respond: () => resolve(response), fail: () => reject(new Error("down")) });
      });
    },
    initialPageParam: 1,
    getNextPageParam: ({ page }) => (page < 3 ? page + 1 : undefined),
  });

type Query = ReturnType<typeof useThreePages>;
let list: { query: Query; reachEnd: () => void };

type Props = { isReturn?: boolean };

/** A short list, which reaches its end as soon as it is shown. */
function Rows({ query, isReturn }: Props & { query: Query }) {
  list = { query, reachEnd: useLoadMore(query, query.data?.pages.length) };
  useLayoutEffect(() => {
    if (isReturn) list.reachEnd();
  }, [isReturn]);
  return null;
}

function List({ isReturn }: Props) {
  const query = useThreePages();
  const { refetch } = query;
  useEffect(() => {
    if (isReturn) void refetch({ cancelRefetch: false });
  }, [isReturn, refetch]);
  return <Rows query={query} isReturn={isReturn} />;
}

const appWith = (props: Props) => (
  <QueryClientProvider client={client}>
    <List {...props} />
  </QueryClientProvider>
);

async function perform(action: () => unknown) {
  await act(() => void action());
  await act(() => new Promise((resolve) => setTimeout(resolve, 5))); // React Query renders a moment later
}

/** Responds to the requests that are running, and to those that follow them. */
async function respondToAll() {
  while (requests.length) await perform(requests.splice(0, 1)[0].respond);
}

const reachEnd = () => perform(() => list.reachEnd());
const refetch = () => perform(() => list.query.refetch());
const retry = () => perform(() => withPageRetries(list.query).retry?.());
const refetchOnReturn = () => perform(() => withPageRetries(list.query).refetch({ cancelRefetch: false }));

/** Each case ends with the numbers of the requests that the two pages come from. The first request has loaded the first page. */
test.each<[name: string, actions: (rerender: (app: ReactElement) => unknown) => unknown, shownRequests: number[]]>([
  ["loads", reachEnd, [1, 2]],
  [
    "waits for the refetch that a return has begun",
    (rerender) => perform(() => rerender(appWith({ isReturn: true }))),
    [2, 3],
  ],
  ["loads after a refetch that has cancelled it", () => reachEnd().then(refetch), [3, 4]],
  [
    "loads after it has failed and a refetch has succeeded",
    async () => {
      await reachEnd();
      await perform(requests.splice(0, 1)[0].fail);
      await refetchOnReturn();
    },
    [3, 4],
  ],
  [
    "loads in a retry, without the first one",
    async () => {
      await reachEnd();
      await perform(requests.splice(0, 1)[0].fail);
      await retry();
    },
    [1, 3],
  ],
])("at a list's end, the next page %s", async (_, actions, shownRequests) => {
  requestCount = 0;
  const { rerender, unmount } = await render(appWith({}));
  await respondToAll();
  await actions(rerender);
  await respondToAll();
  expect(list.query.data?.pages.map(({ request }) => request)).toEqual(shownRequests);
  await unmount();
  client.clear();
});
