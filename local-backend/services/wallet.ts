import { callerOf, heed, morvane } from "../core/morvane.ts";
import { type Answer, type Call, Refusal, readForm, readJson, refuse, type Service } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";
import {
  openDeposit,
  type PaymentMethod,
  payIn,
  payOut,
  type SavedMethod,
  savedMethods,
  settleDeposit,
  type Transaction,
  transactions,
} from "../world/payments.ts";
import type { User } from "../world/users.ts";
import { describeWallets, leftWithinLimits, toAmountText, type WalletName } from "../world/wallets.ts";

const balancesSwitch = defineSwitch("wallet.balances", ["fine", "refused", "malformed"]);
/** "not successful" charges and says so wrongly; "no answer" charges and breaks the connection, "silent" keeps it open. */
const depositSwitch = defineSwitch("wallet.deposit", [
  "accepted",
  "not successful",
  "salvage",
  "declined",
  "codes only",
  "without a code",
  "no answer",
  "silent",
]);
const optionsSwitch = defineSwitch("wallet.options", ["fine", "refused", "malformed"]);
const savedCardSwitch = defineSwitch("wallet.savedCard", ["own", "valid", "expired", "none"]);
const savedPaypalSwitch = defineSwitch("wallet.savedPaypal", ["own", "none"]);
const riskSwitch = defineSwitch("wallet.risk", ["false", "true", "refused"]);
/** "one part refused" refuses the next request only. */
const withdrawalSwitch = defineSwitch("wallet.withdrawal", [
  "accepted",
  "refused",
  "refused with 200",
  "codes only",
  "one part refused",
  "no answer",
]);
const methodsSwitch = defineSwitch("wallet.withdrawalMethods", [
  "own",
  "none",
  "one",
  "owed",
  "all paid back",
  "expired",
]);
const cardsSwitch = defineSwitch("wallet.cards", ["own", "none", "owed", "fixed", "expired"]);
const cardChangeSwitch = defineSwitch("wallet.cardChange", ["fine", "refused", "broken"]);
const historySwitch = defineSwitch("wallet.history", ["fine", "first page hidden", "refused"]);
const detailsSwitch = defineSwitch("wallet.details", ["fine", "unknown"]);

const option = (type: PaymentMethod, name: string, logo: string) => ({
  type,
  name,
  logo,
  shown: defineSwitch(`wallet.option.${type}`, ["offered", "missing"]),
});

const options = [
  option("paysafe", "Debit card", "card"),
  option("paysafe_3ds", "Debit card", "card"),
  option("paysafe_pay_by_bank", "Pay by bank", "bank"),
  option("paysafe_paypal", "PayPal", "paypal"),
  option("paysafe_mazooma", "Online banking", "bank"),
  option("paysafe_venmo", "Venmo", "venmo"),
  option("trustly", "Bank account", "bank"),
];

const fundedWallet = ({ headers }: Call): WalletName =>
  headers.jurisdiction === "FANTASY" ? "fantasyWallet" : "wallet";

const logosOf = ({ url }: Call, type: PaymentMethod, brand = "") => {
  const name = { VI: "visa", MC: "mastercard" }[brand] ?? options.find((known) => known.type === type)?.logo;
  return [`${url.origin}/services/pictures/payment/${name}.svg`];
};

/** The form in which deposits and withdrawals fail. */
function refusePayment(code: string | undefined, status = 400): never {
  throw new Refusal({
    status,
    json: { message: "The payment was refused.", errors: code ? { error_code: code } : {} },
  });
}

const refuseWithCodes = (code: string): never => {
  throw new Refusal({ status: 400, json: { message: "The payment was refused.", error_codes: [code] } });
};

function readAmount(text: string | null) {
  if (!/^\d+(\.\d{1,2})?$/.test(text ?? "")) refuse(422, "invalid_field", "The amount is missing or wrong.");
  return Math.round(Number(text) * 100);
}

function ownMethods(user: User, type?: PaymentMethod) {
  return savedMethods.filter((method) => method.userId === user.id && (!type || method.type === type));
}

function preferredPayments(call: Call, user: User) {
  const kept = ownMethods(user).flatMap((method): SavedMethod[] => {
    if (method.type === "paysafe_paypal" && savedPaypalSwitch.value === "none") return [];
    if (method.type !== "paysafe" || savedCardSwitch.value === "own") return [method];
    return savedCardSwitch.value === "none" ? [] : [{ ...method, isExpired: savedCardSwitch.value === "expired" }];
  });
  return kept.map((method) => ({
    type: method.type,
    payment_method: method.type === "paysafe" ? "card" : "account",
    email: method.email,
    venmo_id: method.venmoId,
    name: "",
    cc_type: method.brand,
    cc_last4: method.last4,
    logos: logosOf(call, method.type, method.brand),
    payment_logos: logosOf(call, method.type, method.brand),
    payment_type_id: method.id,
    is_expired: method.isExpired,
  }));
}

function readOptions(call: Call): Answer {
  const user = callerOf(call, "funded", "json");
  heed(optionsSwitch);
  if (optionsSwitch.value === "malformed") return { json: { data: null } };
  const data = options
    .filter(({ shown }) => shown.value === "offered")
    .map(({ type, name }, index) => ({
      iframe: true,
      logos: logosOf(call, type),
      payment_logos: logosOf(call, type),
      min: 10,
      max: 5000,
      methods: { card: { name, logos: logosOf(call, type), countries: ["US"], position: 1 } },
      name,
      order: index + 1,
      supplier: type.split("_")[0],
      type,
      value: type,
      accountId: String(1001 + index),
    }));
  return { json: { data, preferred_payments: preferredPayments(call, user) } };
}

const redirected: PaymentMethod[] = ["paysafe_paypal", "paysafe_mazooma", "paysafe_pay_by_bank"];
const returnsByLink: PaymentMethod[] = ["paysafe_mazooma", "paysafe_pay_by_bank", "paysafe_venmo"];

function deposit(call: Call): Answer {
  const user = callerOf(call, "funded", "form");
  const form = readForm(call);
  const type = options.find((known) => known.type === form.get("type"))?.type;
  const cents = readAmount(form.get("amount"));
  if (!type || form.get("currency") !== "USD") refuse(422, "invalid_field", "The type or the currency is unknown.");
  if (call.headers["dynamic-redirect"] !== String(returnsByLink.includes(type)))
    refuse(400, "dynamic_redirect_wrong", "DYNAMIC-REDIRECT is missing or doesn't fit the type.");
  const source = call.headers["x-agent-source"];
  if (source !== "web" && source !== "mobile")
    refuse(400, "agent_source_missing", "X-Agent-Source must be web or mobile.");

  const outcome = depositSwitch.value;
  if (outcome === "salvage") refusePayment("paysafe_error_3013");
  if (outcome === "declined") refusePayment("paysafe_error_3022");
  if (outcome === "codes only") refuseWithCodes("deposit_limit");
  if (outcome === "without a code") refusePayment(undefined);
  if (cents > leftWithinLimits(user, "DEPOSIT")) refuseWithCodes("deposit_limit");

  const savedId = form.get("payment_type_id");
  const saved = ownMethods(user).find(({ id }) => id === savedId);
  if (savedId && !saved) refusePayment("invalid_payment_token");
  const payment = { user, wallet: fundedWallet(call), cents, method: type, savedMethodId: saved?.id };
  const isRedirected = redirected.includes(type);
  if (!isRedirected && !saved && !form.get("payment_token")) refusePayment("invalid_payment_token");
  const transaction = isRedirected ? openDeposit(payment) : payIn(payment);
  if (outcome === "no answer") return { lost: "broken" };
  if (outcome === "silent") return { lost: "silent" };

  const page = new URL(`/services/payments/provider/${transaction.id}`, call.url);
  // Bank pages and the browser window come back by the deposit-status link, the others by an address of their own.
  const isByLink = source === "web" || (type !== "paysafe_paypal" && !saved);
  if (isByLink) page.searchParams.set("return", "link");
  const status = outcome === "not successful" ? "pending" : "success";
  return {
    json: {
      data: { payment_url: isRedirected ? page.href : "", status, extra: { user_wallet_id: transaction.id } },
    },
  };
}

function rejectDeposit(call: Call): Answer {
  const user = callerOf(call, "played", "json");
  const { user_wallet_id: id } = readJson<{ user_wallet_id: string }>(call);
  const waiting = transactions.find((transaction) => transaction.id === id && transaction.userId === user.id);
  if (waiting?.status !== "PAYMENT_CREATED") return { json: { success: false } };
  settleDeposit(waiting, "PAYMENT_CANCELLED");
  return { json: { success: true } };
}

function withdrawalMethods(user: User): SavedMethod[] {
  const own = ownMethods(user).filter(({ type }) => type !== "paysafe_mazooma");
  const cards = own.filter(({ isExpired }) => !isExpired);
  if (methodsSwitch.value === "none") return [];
  if (methodsSwitch.value === "one") return cards.slice(0, 1);
  if (methodsSwitch.value === "owed") return cards.map((method, index) => ({ ...method, owed: 2_550 + index * 1_000 }));
  if (methodsSwitch.value === "all paid back") return cards.map((method) => ({ ...method, owed: 0 }));
  if (methodsSwitch.value === "expired") return own.map((method) => ({ ...method, isExpired: true }));
  return own;
}

function withdraw(call: Call): Answer {
  const user = callerOf(call, "funded", "form");
  const form = readForm(call);
  const cents = readAmount(form.get("amount"));
  const method = ownMethods(user).find(({ id }) => id === form.get("payment_type_id"));
  if (!method || method.type !== form.get("type") || form.get("currency") !== "USD")
    refuse(422, "invalid_field", "The method or the currency is unknown.");
  const outcome = withdrawalSwitch.value === "one part refused" ? withdrawalSwitch.take() : withdrawalSwitch.value;
  if (outcome === "refused" || outcome === "one part refused") refusePayment("over_limit_withdraw");
  if (outcome === "refused with 200") refusePayment("insufficient_funds", 200);
  if (outcome === "codes only") refuseWithCodes("under_min_withdraw_limit");
  const wallet = fundedWallet(call);
  if (cents > user[wallet].real) refusePayment("insufficient_funds");
  if (cents > 0) payOut({ user, wallet, cents, method: method.type, savedMethodId: method.id });
  return outcome === "no answer" ? { lost: "broken" } : { json: { success: true } };
}

function readCards(call: Call): Answer {
  const user = callerOf(call, "funded", "json");
  const cards = cardsSwitch.value === "none" ? [] : ownMethods(user, "paysafe");
  return {
    json: {
      data: cards.map((card) => ({
        payment_type_id: card.id,
        is_removable: card.isRemovable && cardsSwitch.value !== "fixed",
        is_expired: card.isExpired || cardsSwitch.value === "expired",
        card_brand: card.brand,
        last4_digits: card.last4,
        logo_image_url: logosOf(call, card.type, card.brand)[0],
        payment_logos: logosOf(call, card.type, card.brand),
        closed_loop_remain: cardsSwitch.value === "owed" ? 500 : card.owed / 100,
      })),
    },
  };
}

function cardToChange(call: Call, id: string | undefined) {
  const user = callerOf(call, "funded", "json");
  if (cardChangeSwitch.value === "refused") refuse(422, "request_refused", "This card can't be changed.");
  if (cardChangeSwitch.value === "broken") refuse(500, "provider_down", "The provider is out of order.");
  const card = ownMethods(user, "paysafe").find((own) => own.id === id);
  return card ?? refuse(404, "card_unknown", "There is no such card.");
}

const rowsPerPage = 20;

function readHistory(call: Call): Answer {
  const user = callerOf(call, "funded");
  heed(historySwitch);
  const query = call.url.searchParams;
  const page = Number(query.get("page"));
  if (!Number.isInteger(page) || page < 1) refuse(422, "invalid_field", "The page is missing.");
  const type = query.get("type");
  const from = Date.parse(query.get("date_from") ?? "1970-01-01");
  const to = Date.parse(query.get("date_to") ?? "9999-01-01") + 86_400_000;
  const wallet = fundedWallet(call);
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

const hasFailed = ({ status }: Transaction) => /FAILED|DECLINED|EXPIRED|ABORTED|CANCELLED/.test(status);

const describeRow = (row: Transaction, isHidden: boolean) => ({
  user_wallet_id: row.id,
  transaction_id: `T-${row.id.slice(-8)}`,
  action: isHidden ? "credit" : row.action,
  status: row.status,
  amount: row.cents / 100,
  created_at: row.createdAt,
  failed_reason: hasFailed(row) ? "payment_failed" : null,
  payment_method: row.method ?? null,
  cc_last4: methodOf(row)?.last4 || null,
  email: methodOf(row)?.email || null,
  venmo_id: methodOf(row)?.venmoId || null,
});

function readDetails(call: Call): Answer {
  const user = callerOf(call, "played");
  const row = transactions.find(({ id, userId }) => id === call.params.id && userId === user.id);
  if (!row || detailsSwitch.value === "unknown") refuse(404, "transaction_unknown", "There is no such transaction.");
  const isWaiting = row.status === "PAYMENT_CREATED" || row.status === "WITHDRAWAL_ATTEMPT";
  const ending = hasFailed(row) ? "FAILED" : "SUCCESS";
  const { transaction_id, amount, failed_reason, payment_method, cc_last4, email, venmo_id } = describeRow(row, false);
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
        before_balance: null,
        after_balance: toAmountText(user[row.wallet].real + user[row.wallet].bonus),
        amount,
        payment_method,
        failed_reason,
        daily_deposit_limit_after: null,
        weekly_deposit_limit_after: null,
        monthly_deposit_limit_after: null,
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

function readStatement(call: Call): Answer {
  const user = callerOf(call, "played");
  const wallet = fundedWallet(call);
  const own = transactions.filter((row) => row.userId === user.id && row.wallet === wallet && !hasFailed(row));
  const sum = (action: Transaction["action"]) =>
    Math.abs(own.filter((row) => row.action === action).reduce((total, { cents }) => total + cents, 0)) / 100;
  const count = (action: Transaction["action"]) => own.filter((row) => row.action === action).length;
  return {
    json: {
      data: {
        start_of_year_balance: 0,
        end_of_year_balance: toAmountText(user[wallet].real + user[wallet].bonus),
        total_amount_deposited: sum("deposit"),
        total_amount_wagered: sum("debit"),
        total_winnings: sum("credit"),
        total_successful_withdrawals: sum("withdrawal"),
        number_of_wagers: count("debit"),
        winning_wagers_count: count("credit"),
      },
    },
  };
}

const promoCodes = [
  { promo_code_name: "PLAY100", promo_code_description: "100% match up to $100", wallet_group: "FANTASY" },
  { promo_code_name: "BET50", promo_code_description: "Bet $5, get $50", wallet_group: "SPORTSBOOK" },
  { promo_code_name: "WELCOME", promo_code_description: "$10 for your first deposit", wallet_group: "BOTH" },
];

/** The user's money: balances, deposits, withdrawals, cards and history. */
const wallet: Service = {
  routes: {
    [`GET ${morvane}/auth/wallet/balances`]: (call) => {
      const user = callerOf(call, "played");
      heed(balancesSwitch);
      return { json: balancesSwitch.value === "malformed" ? { wallet: {} } : describeWallets(user) };
    },
    [`GET ${morvane}/promo-codes`]: (call) => {
      callerOf(call, "funded", "json");
      return { json: { data: promoCodes } };
    },
    [`GET ${morvane}/auth/wallet/deposit/options`]: readOptions,
    [`GET ${morvane}/auth/wallet/deposit/fraud-risk`]: (call) => {
      callerOf(call, "funded", "json");
      heed(riskSwitch);
      return { json: { data: { should_trigger_3ds: riskSwitch.value === "true" } } };
    },
    [`POST ${morvane}/auth/wallet/deposit`]: deposit,
    [`POST ${morvane}/auth/wallet/reject-deposit`]: rejectDeposit,
    [`GET ${morvane}/auth/wallet/withdrawal/methods`]: (call) => {
      const methods = withdrawalMethods(callerOf(call, "funded"));
      const isPaidBack = methods.every(({ owed }) => owed === 0);
      return {
        json: {
          data: methods.map((method) => ({
            type: method.type,
            payment_type_id: method.id,
            cc_type: method.brand,
            cc_last4: method.last4,
            venmo_id: method.venmoId,
            payment_logos: logosOf(call, method.type, method.brand),
            is_expired: method.isExpired,
            closed_loop_remain: method.owed / 100,
            closed_loop_completed: isPaidBack,
            name: method.email || method.brand,
          })),
        },
      };
    },
    [`POST ${morvane}/auth/wallet/withdraw`]: withdraw,
    [`GET ${morvane}/auth/wallet/removable-cards`]: readCards,
    [`DELETE ${morvane}/auth/wallet/cards/:id`]: (call) => {
      savedMethods.splice(savedMethods.indexOf(cardToChange(call, call.params.id)), 1);
      return { json: { success: true } };
    },
    [`PUT ${morvane}/auth/wallet/card`]: (call) => {
      const change = readJson<{ payment_type_id: string; expiry_date_year: number; expiry_date_month: number }>(call);
      const card = cardToChange(call, change.payment_type_id);
      if (!(change.expiry_date_month >= 1 && change.expiry_date_month <= 12 && change.expiry_date_year > 2000))
        refuse(422, "invalid_field", "The expiry date is wrong.");
      card.isExpired = false;
      return { json: { success: true } };
    },
    [`GET ${morvane}/auth/wallet/year-end-statement`]: readStatement,
    [`GET ${morvane}/auth/wallet/transaction-activity`]: readHistory,
    [`GET ${morvane}/auth/wallet/transaction/:id`]: readDetails,
  },
};

export default wallet;
