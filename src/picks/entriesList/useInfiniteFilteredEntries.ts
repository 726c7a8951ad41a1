import { useInfiniteQuery } from "@tanstack/react-query";
import { dataOf } from "../../foundation/graphql/dataOf";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { requestedAt } from "../../foundation/graphql/responseInfo";
import { entryListKey } from "../entries/entryLists";
import { receiveEntries } from "../entries/knownEntries";
import {
  type EntryFilteringCriteria,
  GetFilteredEntriesByPageDocument,
  type GetFilteredEntriesByPageQuery,
} from "../graphql/documents";

const PAGE_SIZE = 10;

/** For responses that don't count the pages. */
function guessTotalPages(page: number, entryCount: number) {
  const pagesSoFar = page + 1; // pages are numbered from 0
  const isLastPage = entryCount < PAGE_SIZE;
  // `getNextPageParam` requests one page more than this number. Not counting the last page makes it stop there.
  return isLastPage ? pagesSoFar - 1 : pagesSoFar + 1;
}

async function readPage(page: number, filter: EntryFilteringCriteria) {
  const variables = { pageable: { page, size: PAGE_SIZE }, filter };
  const response = await graphqlClient
    .getState()
    .query<GetFilteredEntriesByPageQuery>(GetFilteredEntriesByPageDocument, variables, {
      requestPolicy: "network-only",
    })
    .toPromise();
  const found = dataOf(response).getFilteredEntriesByPage;
  const isContentMissing = page === 0 && !found?.content?.length && found?.totalItems;
  if (!found?.content || isContentMissing) throw new Error("The service didn't return the entries");
  receiveEntries(found.content, requestedAt(found));
  const { currentPage, totalPages, totalItems } = found;
  return {
    currentPage: currentPage ?? page,
    totalPages: totalPages ?? guessTotalPages(page, found.content.length),
    totalItems: totalItems ?? 0,
    ids: found.content.map(({ id }) => id),
  };
}

type PageParam = { page: number; totalBefore: number };

/**
 * Reads a page. When entries leave the list, later ones move up to pages that were read before, so it reads those pages again.
 */
async function readPageWithMovedEntries({ page, totalBefore }: PageParam, filter: EntryFilteringCriteria) {
  const found = await readPage(page, filter);
  const removedCount = totalBefore - found.totalItems;
  const changedPages = Math.min(page, Math.ceil(removedCount / PAGE_SIZE));
  for (let back = 1; back <= changedPages; back += 1) {
    const earlierPage = await readPage(page - back, filter);
    found.ids.unshift(...earlierPage.ids);
  }
  return found;
}

/** Adds entries with a pending cancellation to the open ones. The service lists them separately. */
async function readTabPage(param: PageParam, filter: EntryFilteringCriteria) {
  const isStartOfOpenTab = param.page === 0 && filter.status === "PENDING";
  const [found, cancelling] = await Promise.all([
    readPageWithMovedEntries(param, filter),
    isStartOfOpenTab ? readPage(0, { status: "CANCEL_REQUESTED" }) : undefined,
  ]);
  return cancelling ? { ...found, ids: [...cancelling.ids, ...found.ids] } : found;
}

/**
 * Returns the ids of the user's entries with a result or status, without duplicates. The entries are in `knownEntries`.
 */
export function useInfiniteFilteredEntries({ result, status }: EntryFilteringCriteria) {
  const { data, error, isFetching, hasNextPage, isFetchNextPageError, refetch, fetchNextPage } = useInfiniteQuery({
    queryKey: entryListKey({ result, status }),
    queryFn: ({ pageParam }) => readTabPage(pageParam, { result, status }),
    initialPageParam: { page: 0, totalBefore: 0 },
    // Pages are numbered from 0, so this also requests the empty page after the last one. That finds entries that have moved up since.
    getNextPageParam: ({ currentPage, totalPages, totalItems }): PageParam | undefined =>
      currentPage < totalPages ? { page: currentPage + 1, totalBefore: totalItems } : undefined,
    select: ({ pages }) => ({
      ids: [...new Set(pages.flatMap(({ ids }) => ids))],
      pageCount: pages.length,
      hasMore: pages.length < (pages.at(-1)?.totalPages ?? 0),
    }),
    staleTime: 0,
  });
  return { data, error, isFetching, hasNextPage, isFetchNextPageError, refetch, fetchNextPage };
}
