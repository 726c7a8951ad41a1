import { type TransactionPage, TransactionTypes } from "../../wallet/history/transactionActivity";

const { ALL_TYPES, DEPOSIT, WITHDRAWAL, ADJUSTMENT, BONUS, FRE_BONUS, CREDIT, DEBIT } = TransactionTypes;
const shownTypes = [DEPOSIT, WITHDRAWAL, ADJUSTMENT, BONUS, FRE_BONUS];
/** Stakes and winnings. Users see them with their entries and bets instead. */
export const hiddenTypes: readonly string[] = [CREDIT, DEBIT];

/** With more pages of payments than this, they are too many to be read at once. */
export const MAX_PAGES_BY_TYPE = 16;

export type FetchPage = (page: number, type: TransactionTypes) => Promise<TransactionPage>;

/**
 * Returns everything that follows a page of all transactions, except stakes and winnings, by requesting each type separately. The service
 * may also have types that the app doesn't know, and lists them only among all transactions. So the transactions of the known types are
 * counted: if there are others, or too many payments, this returns undefined.
 */
export async function readPaymentsByType(fetchPage: FetchPage, page: TransactionPage) {
  const readFirst = async (type: TransactionTypes) => ({ type, ...(await fetchPage(1, type)) });
  const firstPages = await Promise.all([...shownTypes, CREDIT, DEBIT].map(readFirst));
  const shown = firstPages.slice(0, shownTypes.length);
  if (shown.reduce((sum, { last_page }) => sum + last_page, 0) > MAX_PAGES_BY_TYPE) return undefined;

  const readAll = async ({ type, data, last_page }: (typeof firstPages)[number]) => {
    const others = Array.from({ length: last_page - 1 }, (_, index) => fetchPage(index + 2, type));
    return [...data, ...(await Promise.all(others)).flatMap((other) => other.data)];
  };
  // All pages but the last have the same length.
  const count = async ({ type, data, last_page }: (typeof firstPages)[number]) =>
    last_page > 1 ? (last_page - 1) * data.length + (await fetchPage(last_page, type)).data.length : data.length;

  const [payments, total, ...hiddenCounts] = await Promise.all([
    Promise.all(shown.map(readAll)).then((lists) => lists.flat()),
    count({ type: ALL_TYPES, ...page }),
    ...firstPages.slice(shownTypes.length).map(count),
  ]);
  if (hiddenCounts.reduce((sum, hidden) => sum + hidden, payments.length) !== total) return undefined;
  const lastTime = page.data.at(-1)?.created_at ?? 0;
  return payments.filter(({ created_at }) => created_at <= lastTime).sort((a, b) => b.created_at - a.created_at);
}
