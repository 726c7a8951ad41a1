import { type LedgerLine, ledger } from "../../core/ledger.ts";
import { morvaneRoutes, requireUser, throwIfRefused } from "../../core/morvane.ts";
import type { ResponseTo } from "../../core/responseTypes.ts";
import { refuse, type Service, type ServiceRequest } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { aTransaction, aTransactionInDetail } from "../../world/records.ts";
import type { User } from "../../world/users.ts";
import { savedMethods, savedTypeOf } from "../../world/wallet/savedMethods.ts";
import { effectOf, hasFailed, type Transaction, transactions } from "../../world/wallet/transactions.ts";
import { toAmountText, type WalletName } from "../../world/wallets.ts";
import { walletNameOf } from "./paymentRequests.ts";

const historySwitch = defineSwitch("wallet.history", ["fine", "first page hidden", "refused"]);
const detailsSwitch = defineSwitch("wallet.details", ["fine", "unknown"]);

const rowsPerPage = 20;

function readHistory(request: ServiceRequest): ResponseTo<"GET /auth/wallet/transaction-activity"> {
  const user = requireUser(request, "walletHeader");
  throwIfRefused(historySwitch);
  const query = request.url.searchParams;
  const page = Number(query.get("page"));
  if (!Number.isInteger(page) || page < 1) refuse(422, "invalid_field", "The page is missing.");
  const type = query.get("type");
  const from = Date.parse(query.get("date_from") ?? "1970-01-01");
  const to = Date.parse(query.get("date_to") ?? "9999-01-01") + 86_400_000;
  const wallet = walletNameOf(request);
  const rows = transactions.filter(
    ({ userId, action, createdAt, ...row }) =>
      userId === user.id && row.wallet === wallet && (!type || action === type) && createdAt >= from && createdAt < to,
  );
  const isHidden = historySwitch.value === "first page hidden" && page === 1;
  return {
    json: {
      data: {
        transactions: {
          current_page: page,
          last_page: Math.max(1, Math.ceil(rows.length / rowsPerPage)),
          data: rows.slice((page - 1) * rowsPerPage, page * rowsPerPage).map((row) => describeRow(row, isHidden)),
        },
      },
    },
  };
}

const methodOf = ({ savedMethodId, userId, method }: Transaction) =>
  savedMethods.find(({ id }) => id === savedMethodId) ??
  savedMethods.find((saved) => saved.userId === userId && saved.type === method);

const describeRow = (row: Transaction, isHidden: boolean) => ({
  ...aTransaction(),
  user_wallet_id: row.id,
  transaction_id: `T-${row.id.slice(-8)}`,
  action: isHidden ? "credit" : row.action,
  status: row.status,
  amount: row.cents / 100,
  created_at: row.createdAt,
  failed_reason: hasFailed(row) ? "payment_failed" : null,
  payment_method: row.method ? savedTypeOf(row.method) : null,
  cc_last4: methodOf(row)?.last4 || null,
  email: methodOf(row)?.email || null,
  venmo_id: methodOf(row)?.venmoId || null,
});

function readDetails(request: ServiceRequest): ResponseTo<"GET /auth/wallet/transaction/:id"> {
  const user = requireUser(request, "productHeader");
  const row = transactions.find(({ id, userId }) => id === request.params.id && userId === user.id);
  if (!row || detailsSwitch.value === "unknown") refuse(404, "transaction_unknown", "There is no such transaction.");
  const isWaiting = row.status === "PAYMENT_CREATED" || row.status === "WITHDRAWAL_ATTEMPT";
  const ending = hasFailed(row) ? "FAILED" : "SUCCESS";
  const leftAfter = (period: "DAY" | "WEEK" | "MONTH") => {
    const left = row.after?.[period] ?? Number.POSITIVE_INFINITY;
    return Number.isFinite(left) ? left / 100 : null;
  };
  const { transaction_id, amount, failed_reason, payment_method, cc_last4, email, venmo_id } = describeRow(row, false);
  return {
    json: {
      data: {
        ...aTransactionInDetail(),
        user_wallet_id: row.id,
        transaction_id,
        action: row.action,
        to: row.wallet === "fantasyWallet" ? "Kivo Fantasy Wallet" : "Kivo Wallet",
        created_at: row.createdAt,
        initiated: row.createdAt,
        updated_at: row.updatedAt,
        status: row.status,
        before_balance: row.after ? toAmountText(row.after.balance - effectOf(row)) : null,
        after_balance: toAmountText(row.after?.balance ?? user[row.wallet].real + user[row.wallet].bonus),
        amount,
        payment_method,
        failed_reason,
        daily_deposit_limit_after: leftAfter("DAY"),
        weekly_deposit_limit_after: leftAfter("WEEK"),
        monthly_deposit_limit_after: leftAfter("MONTH"),
        status_events: {
          requested: { status: "SUCCESS", completed_at: row.createdAt },
          reviewed: { status: isWaiting ? "PENDING" : "SUCCESS", completed_at: isWaiting ? null : row.updatedAt },
          ...(!isWaiting && { complete: { status: ending, completed_at: row.updatedAt } }),
        },
        cc_type: methodOf(row)?.brand || null,
        cc_last4,
        email,
        currency: "USD",
        venmo_id,
      },
    },
  };
}

const sumOf = (rows: { cents: number }[]) => rows.reduce((total, { cents }) => total + cents, 0);
const isPrize = ({ kind }: LedgerLine) => /won|cashed out/.test(kind);

/** Returns the cash stakes and winnings of entries and bets, without refunded ones. */
function readPlays(user: User, wallet: WalletName): Pick<Transaction, "action" | "cents">[] {
  const lines = ledger.lines.filter(
    ({ userId, balanceName, kind }) =>
      userId === user.id && balanceName.startsWith(`${wallet}.`) && /^(entry|bet)/.test(kind),
  );
  return [...Map.groupBy(lines, ({ reference }) => reference).values()].flatMap((play) => {
    const stake = play.filter((line) => !isPrize(line));
    if (!sumOf(stake)) return [];
    const cash = sumOf(stake.filter(({ balanceName }) => balanceName.endsWith(".real")));
    return [
      { action: "debit", cents: cash },
      ...play.filter(isPrize).map(({ cents }) => ({ action: "credit", cents }) as const),
    ];
  });
}

function readStatement(request: ServiceRequest): ResponseTo<"GET /auth/wallet/year-end-statement"> {
  const user = requireUser(request, "productHeader");
  const wallet = walletNameOf(request);
  const payments = transactions.filter((row) => row.userId === user.id && row.wallet === wallet && !hasFailed(row));
  const rowsOf = (wanted: Transaction["action"]) =>
    [...payments, ...readPlays(user, wallet)].filter(({ action }) => action === wanted);
  const sum = (action: Transaction["action"]) => Math.abs(sumOf(rowsOf(action))) / 100;
  return {
    json: {
      data: {
        start_of_year_balance: 0,
        end_of_year_balance: toAmountText(user[wallet].real + user[wallet].bonus),
        total_amount_deposited: sum("deposit"),
        total_amount_wagered: sum("debit"),
        total_winnings: sum("credit"),
        total_successful_withdrawals: sum("withdrawal"),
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
