import { useInfiniteQuery } from "@tanstack/react-query";
import { useEffect } from "react";
import { formatDateToISO } from "../../design/inputs/calendarDays";
import { useActiveWallet } from "../../session/wallet/useActiveWallet";
import {
  getTxnActivity,
  type TransactionActivityRow,
  type TransactionPage,
  TransactionTypes,
} from "../../wallet/history/transactionActivity";
import type { Period } from "./filters";

type Filter = Period & { type: TransactionTypes };

/** Stakes and winnings, which the entries and bets tell of. */
const unlisted: readonly string[] = [TransactionTypes.CREDIT, TransactionTypes.DEBIT];

/** Each movement of the period once: new ones push others on to the next page. */
export function filterTransactionActivity(pages: TransactionPage[], { from = 0, to = Infinity }: Period) {
  const rows = new Map<string, TransactionActivityRow>();
  for (const row of pages.flatMap(({ data }) => data)) {
    const isWanted = !unlisted.includes(row.action) && row.created_at >= from && row.created_at <= to;
    if (isWanted) rows.set(row.user_wallet_id, row);
  }
  return [...rows.values()];
}

/** The service filters by its own days, which in the evening are a day ahead of the user's. None later than now. */
const dayOf = (time: number | undefined) =>
  time === undefined ? undefined : formatDateToISO(new Date(Math.min(time, Date.now())));

/** The movements in the wallet that the user works on, the newest first, read anew with each opening. */
export function useInfiniteTransactionActivity({ type, from, to }: Filter) {
  const { activeWalletProduct } = useActiveWallet();
  const query = useInfiniteQuery({
    queryKey: ["transaction-activity", activeWalletProduct, type, from, to],
    async queryFn({ pageParam }) {
      const filter = { type, dateFrom: dayOf(from), dateTo: dayOf(to) };
      return (await getTxnActivity(filter, pageParam)).data.transactions;
    },
    initialPageParam: 1,
    getNextPageParam: ({ current_page, last_page }) => (current_page < last_page ? current_page + 1 : undefined),
    select: ({ pages }) => filterTransactionActivity(pages, { from, to }),
    staleTime: 0,
    gcTime: 0,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
  const { data, error, isFetching, hasNextPage, fetchNextPage } = query;

  const isSearching = data?.length === 0 && hasNextPage;
  useEffect(() => {
    if (isSearching && !isFetching && !error) void fetchNextPage();
  }, [isSearching, isFetching, error, fetchNextPage]);
  return { ...query, data: isSearching ? undefined : data };
}
