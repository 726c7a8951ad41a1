import { aTransaction } from "../../../local-backend/world/records.ts";
import { convertDateToDateData } from "../../design/inputs/calendarDays";
import type { TransactionActivityRow } from "../../wallet/history/transactionActivity";
import { getSubText } from "./TransactionCard";
import { getDateRangeFromOption } from "./useFilterTransaction";
import { filterTransactionActivity, readUntilScreenIsFull } from "./useInfiniteTransactionActivity";

const transactionAt = (created_at: number) => aTransaction({ user_wallet_id: `${created_at}`, created_at });

describe("on New Year's Eve at 9 pm, when it is already January in the service's time zone", () => {
  // The last transaction is a minute in the future, because the service's clock is ahead of the phone's.
  const thisEvening = ["2026-12-31T20:59", "2026-12-31T21:01"];
  const moments = ["2025-12-31T23:59", "2026-01-01T00:00", "2026-11-30T21:00", "2026-12-01T00:00", ...thisEvening];
  const pages = [{ current_page: 1, last_page: 1, data: moments.map((at) => transactionAt(Date.parse(at))) }];
  beforeEach(() => jest.useFakeTimers({ now: Date.parse("2026-12-31T21:00") }));
  afterEach(() => jest.useRealTimers());

  test.each([
    ["all_time", 6],
    ["last_year", 5],
    ["last_three_month", 4],
    ["last_month", 3],
  ] as const)("the period %s starts and ends by the phone's clock, and has %i transactions", (option, count) => {
    expect(filterTransactionActivity(pages, getDateRangeFromOption(option))).toHaveLength(count);
  });

  test("a chosen day includes its evening", () => {
    const today = getDateRangeFromOption("date_range", [convertDateToDateData(new Date())]);
    expect(filterTransactionActivity(pages, today).map(({ created_at }) => created_at)).toEqual(
      thisEvening.map((at) => Date.parse(at)),
    );
  });
});

test("payments are found across 99 pages of stakes, in fewer than 20 rounds of requests", async () => {
  const last_page = 101;
  let roundCount = 0;
  let runningRequests = 0;
  async function fetchPage(current_page: number) {
    // Requests that start while others are running belong to the same round.
    if (runningRequests === 0) roundCount++;
    runningRequests++;
    await null;
    runningRequests--;
    const action = current_page === 1 || current_page === last_page ? "deposit" : "debit";
    // The page's number also serves as the transaction's time, which tells the pages apart below.
    return { current_page, last_page, data: [{ ...transactionAt(current_page), action }] };
  }
  const page = await readUntilScreenIsFull({ fetchPage, firstPage: 1, period: {} });
  expect(page).toMatchObject({ current_page: 101, data: [{ created_at: 1 }, { created_at: 101 }] });
  expect(roundCount).toBeLessThan(20);
});

test.each<[row: Partial<TransactionActivityRow>, text: string]>([
  [{ payment_method: "paysafe", cc_last4: "1234" }, "From debit card ending in 1234 to Kivo"],
  [{ payment_method: "paysafe", action: "withdrawal", amount: -5 }, "To debit card from Kivo"],
  [{ payment_method: "paysafe_paypal", amount: -5, email: "a@example.com" }, "To a@example.com from Kivo"],
  [{ payment_method: "paysafe_venmo", action: "adjustment" }, ""],
  [{ payment_method: "paysafe_paypal", failed_reason: "account_already_used" }, "Paypal linked to another user"],
  [{}, ""],
])("the second line of a transaction with %o is %j", (row, text) => {
  expect(getSubText(aTransaction(row))).toBe(text);
});
