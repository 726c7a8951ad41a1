import { convertDateToDateData } from "../../design/inputs/calendarDays";
import type { TransactionActivityRow } from "../../wallet/history/transactionActivity";
import { getDateRangeFromOption } from "./filters";
import { getSubText } from "./rowTexts";
import { filterTransactionActivity } from "./useInfiniteTransactionActivity";

const aRow = (changes: Partial<TransactionActivityRow>): TransactionActivityRow => ({
  user_wallet_id: String(changes.created_at),
  action: "deposit",
  status: "PAYMENT_CONFIRMED",
  amount: 25,
  created_at: 0,
  ...changes,
});

describe("on New Year's Eve at nine, when the service already counts January", () => {
  // The last one comes from a service whose clock is ahead of the phone's.
  const thisEvening = ["2026-12-31T20:59", "2026-12-31T21:01"];
  const moments = ["2025-12-31T23:59", "2026-01-01T00:00", "2026-11-30T21:00", "2026-12-01T00:00", ...thisEvening];
  const pages = [{ current_page: 1, last_page: 1, data: moments.map((at) => aRow({ created_at: Date.parse(at) })) }];
  beforeEach(() => jest.useFakeTimers({ now: Date.parse("2026-12-31T21:00") }));
  afterEach(() => jest.useRealTimers());

  test.each([
    ["all_time", 6],
    ["last_year", 5],
    ["last_three_month", 4],
    ["last_month", 3],
  ] as const)("%s is the user's own", (option, count) => {
    expect(filterTransactionActivity(pages, getDateRangeFromOption(option))).toHaveLength(count);
  });

  test("a chosen day holds its evening", () => {
    const today = getDateRangeFromOption("date_range", [convertDateToDateData(new Date())]);
    expect(filterTransactionActivity(pages, today).map(({ created_at }) => created_at)).toEqual(
      thisEvening.map((at) => Date.parse(at)),
    );
  });
});

test.each<[Partial<TransactionActivityRow>, string]>([
  [{ payment_method: "paysafe", cc_last4: "1234" }, "From debit card ending in 1234 to Kivo"],
  [{ payment_method: "paysafe", action: "withdrawal", amount: -5 }, "To debit card from Kivo"],
  [{ payment_method: "paysafe_paypal", amount: -5, email: "a@example.com" }, "To a@example.com from Kivo"],
  [{ payment_method: "paysafe_venmo", action: "adjustment" }, ""],
  [{ payment_method: "paysafe_paypal", failed_reason: "account_already_used" }, "Paypal linked to another user"],
  [{}, ""],
])("a movement's second line: %o", (row, text) => {
  expect(getSubText(aRow(row))).toBe(text);
});
