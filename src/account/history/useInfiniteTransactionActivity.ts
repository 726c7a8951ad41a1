import { useInfiniteQuery } from "@tanstack/react-query";
import { formatDateToISO } from "../../design/inputs/calendarDays";
import type { PaymentWallet } from "../../session/wallet/paymentWallet";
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

/** In rows. */
const SCREENFUL = 12;
/** Each answer without enough to show doubles how many pages are asked for next, up to so many. */
const MOST_AT_A_TIME = 8;

/**
 * Gives what is listed from a page on as one page, and reads on until that fills a screen: of somebody who plays daily, a
 * hundred pages may hold nothing but stakes and winnings.
 */
export async function readScreenful(read: (page: number) => Promise<TransactionPage>, first: number, period: Period) {
  let last = await read(first);
  let data = filterTransactionActivity([last], period);
  for (let count = 1; data.length < SCREENFUL && last.current_page < last.last_page; count *= 2) {
    const next = last.current_page + 1;
    const length = Math.min(count, MOST_AT_A_TIME, last.last_page - last.current_page);
    const pages = await Promise.all(Array.from({ length }, (_, index) => read(next + index)));
    last = pages[length - 1];
    data = [...data, ...filterTransactionActivity(pages, period)];
  }
  return { ...last, data };
}

/** The service filters by its own days, which in the evening are a day ahead of the user's. None later than now. */
const dayOf = (time: number | undefined) =>
  time === undefined ? undefined : formatDateToISO(new Date(Math.min(time, Date.now())));

/** The movements in a wallet, the newest first, read anew with each opening. */
export function useInfiniteTransactionActivity(wallet: PaymentWallet, { type, from, to }: Filter) {
  return useInfiniteQuery({
    queryKey: ["transaction-activity", wallet.jurisdiction, type, from, to],
    queryFn({ pageParam, signal }) {
      const filter = { type, dateFrom: dayOf(from), dateTo: dayOf(to) };
      async function read(page: number) {
        if (signal.aborted) throw new Error("The history was left");
        return (await getTxnActivity(wallet, filter, page)).data.transactions;
      }
      return readScreenful(read, pageParam, { from, to });
    },
    initialPageParam: 1,
    getNextPageParam: ({ current_page, last_page }) => (current_page < last_page ? current_page + 1 : undefined),
    select: ({ pages }) => filterTransactionActivity(pages, { from, to }),
    staleTime: 0,
    gcTime: 0,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
}
