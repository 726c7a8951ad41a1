import { type LedgerLine, ledger } from "../../core/ledger.ts";
import { morvaneRoutes, requireUser, throwIfRefused } from "../../core/morvane.ts";
import type { ResponseTo } from "../../core/responseTypes.ts";
import { refuse, type Service, type ServiceRequest } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import type { User } from "../../world/users.ts";
import { savedMethods, savedTypeOf } from "../../world/wallet/savedMethods.ts";
import { balanceChangeOf, hasFailed, type Transaction, transactions } from "../../world/wallet/transactions.ts";
import { toAmountText, type WalletName } from "../../world/wallets.ts";
import { walletNameOf } from "./paymentRequests.ts";

/** "first page hidden": all rows of the first page are winnings, which the app's list of payments hides. */
const historySwitch = defineSwitch("wallet.history", ["fine", "first page hidden", "refused"]);
const detailsSwitch = defineSwitch("wallet.details", ["fine", "unknown"]);

const pageSize = 20;
const DAY_MS = 86_400_000;

function readHistory(request: ServiceRequest): ResponseTo<"GET /auth/wallet/transaction-activity"> {
  const user = requireUser(request, { jurisdiction: "not empty" });
  throwIfRefused(historySwitch);
  const query = request.url.searchParams;
  const page = Number(query.get("page"));
  if (!Number.isInteger(page) || page < 1) refuse(422, "invalid_field", "The page is missing.");
  const type = query.get("type");
  const from = Date.parse(query.get("date_from") ?? "1970-01-01");
  const endOfLastDay = Date.parse(query.get("date_to") ?? "9999-01-01") + DAY_MS;
  const wallet = walletNameOf(request);
  const rows = transactions
    .filter((row) => row.userId === user.id && row.wallet === wallet && (!type || row.action === type))
    .filter(({ createdAt }) => createdAt >= from && createdAt < endOfLastDay);
  const data = rows.slice((page - 1) * pageSize, page * pageSize).map(describeRow);
  if (historySwitch.value === "first page hidden" && page === 1) for (const row of data) row.action = "credit";
  const last_page = Math.max(1, Math.ceil(rows.length / pageSize));
  return { json: { data: { transactions: { current_page: page, last_page, data } } } };
}

/** Returns the transaction's saved method. Transactions of the sample history only name the method's type. */
const findSavedMethod = ({ savedMethodId, userId, method }: Transaction) =>
  savedMethods.find(({ id }) => id === savedMethodId) ??
  savedMethods.find((saved) => saved.userId === userId && saved.type === method);

const describeRow = (row: Transaction) => ({
  user_wallet_id: row.id,
  transaction_id: `T-${row.id.slice(-8)}`,
  action: row.action,
  status: row.status,
  amount: row.cents / 100,
  created_at: row.createdAt,
  failed_reason: hasFailed(row) ? "payment_failed" : null,
  payment_method: row.method ? savedTypeOf(row.method) : null,
  cc_last4: findSavedMethod(row)?.last4 || null,
  email: findSavedMethod(row)?.email || null,
  venmo_id: findSavedMethod(row)?.venmoId || null,
});

function readDetails(request: ServiceRequest): ResponseTo<"GET /auth/wallet/transaction/:id"> {
  const user = requireUser(request, { jurisdiction: "may be empty" });
  const row = transactions.find(({ id, userId }) => id === request.params.id && userId === user.id);
  if (!row || detailsSwitch.value === "unknown") refuse(404, "transaction_unknown", "There is no such transaction.");
  const isPending = row.status === "PAYMENT_CREATED" || row.status === "WITHDRAWAL_ATTEMPT";
  /** Returns what the limit still allowed after the deposit, in dollars, or null without a limit. */
  const limitAfter = (period: "DAY" | "WEEK" | "MONTH") => {
    const cents = row.limitsAfter?.[period] ?? Number.POSITIVE_INFINITY;
    return Number.isFinite(cents) ? cents / 100 : null;
  };
  const { transaction_id, amount, failed_reason, payment_method, cc_last4, email, venmo_id } = describeRow(row);
  return {
    json: {
      data: {
        user_wallet_id: row.id,
        transaction_id,
        action: row.action,
        to: row.wallet === "fantasyWallet" ? "Kivo Fantasy Wallet" : "Kivo Wallet",
        created_at: row.createdAt,
        initiated: row.createdAt,
        updated_at: row.updatedAt,
        status: row.status,
        before_balance: row.balanceAfter === undefined ? null : toAmountText(row.balanceAfter - balanceChangeOf(row)),
        after_balance: toAmountText(row.balanceAfter ?? user[row.wallet].real + user[row.wallet].bonus),
        amount,
        payment_method,
        failed_reason,
        daily_deposit_limit_after: limitAfter("DAY"),
        weekly_deposit_limit_after: limitAfter("WEEK"),
        monthly_deposit_limit_after: limitAfter("MONTH"),
        status_events: {
          requested: { status: "SUCCESS", completed_at: row.createdAt },
          reviewed: { status: isPending ? "PENDING" : "SUCCESS", completed_at: isPending ? null : row.updatedAt },
          ...(!isPending && {
            complete: { status: hasFailed(row) ? "FAILED" : "SUCCESS", completed_at: row.updatedAt },
          }),
        },
        cc_type: findSavedMethod(row)?.brand || null,
        cc_last4,
        email,
        currency: "USD",
        venmo_id,
      },
    },
  };
}

const sumCents = (rows: { cents: number }[]) => rows.reduce((total, { cents }) => total + cents, 0);
const isWinnings = ({ kind }: LedgerLine) => /won|cashed out/.test(kind);

/** Returns the cash stakes and the winnings of the user's entries and bets, except refunded ones. */
function readStakesAndWinnings(user: User, wallet: WalletName): Pick<Transaction, "action" | "cents">[] {
  const lines = ledger.lines.filter(
    ({ userId, balanceName, kind }) =>
      userId === user.id && balanceName.startsWith(`${wallet}.`) && /^(entry|bet)/.test(kind),
  );
  const linesByWager = Map.groupBy(lines, ({ reference }) => reference); // the id of the entry or bet
  return [...linesByWager.values()].flatMap((linesOfWager): Pick<Transaction, "action" | "cents">[] => {
    const stakesAndRefunds = linesOfWager.filter((line) => !isWinnings(line));
    // The stakes of the sample entries aren't in the ledger, only their winnings and refunds.
    const isRefunded = stakesAndRefunds.length > 0 && sumCents(stakesAndRefunds) === 0;
    if (isRefunded) return [];
    const cashStake = sumCents(stakesAndRefunds.filter(({ balanceName }) => balanceName.endsWith(".real")));
    const winnings = linesOfWager.filter(isWinnings);
    return [
      { action: "debit", cents: cashStake },
      ...winnings.map(({ cents }) => ({ action: "credit" as const, cents })),
    ];
  });
}

function readStatement(request: ServiceRequest): ResponseTo<"GET /auth/wallet/year-end-statement"> {
  const user = requireUser(request, { jurisdiction: "may be empty" });
  const wallet = walletNameOf(request);
  const payments = transactions
    .filter((row) => row.userId === user.id && row.wallet === wallet && !hasFailed(row))
    .map((row) => ({ action: row.action, cents: balanceChangeOf(row) }));
  // Without bonus money, which the statement doesn't include.
  const rows = [...payments, ...readStakesAndWinnings(user, wallet)].filter(({ action }) =>
    ["deposit", "withdrawal", "debit", "credit"].includes(action),
  );
  const rowsOf = (action: Transaction["action"]) => rows.filter((row) => row.action === action);
  const sumDollars = (action: Transaction["action"]) => Math.abs(sumCents(rowsOf(action))) / 100;
  return {
    json: {
      data: {
        start_of_year_balance: toAmountText(user[wallet].real - sumCents(rows)),
        end_of_year_balance: toAmountText(user[wallet].real),
        total_amount_deposited: sumDollars("deposit"),
        total_amount_wagered: sumDollars("debit"),
        total_winnings: sumDollars("credit"),
        total_successful_withdrawals: sumDollars("withdrawal"),
        number_of_wagers: rowsOf("debit").length,
        winning_wagers_count: rowsOf("credit").length,
      },
    },
  };
}

/** Transactions and the year-end statement. */
const history: Service = {
  routes: morvaneRoutes({
    "GET /auth/wallet/year-end-statement": readStatement,
    "GET /auth/wallet/transaction-activity": readHistory,
    "GET /auth/wallet/transaction/:id": readDetails,
  }),
};

export default history;
