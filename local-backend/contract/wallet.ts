/*
 * Describes the JSON bodies that answer wallet and promo-code requests, as one map from a request
 * to a schema. The schemas are built from nested calls to the imported builders, so a body's
 * layout can be read straight from the nesting. Pieces that recur are defined once above the map.
 * Of these, `account` is a plain object rather than a `record`, because it is spread into other
 * records, where its fields lie flat beside theirs.
 */
import {
  anyOf,
  anything,
  flag,
  listOf,
  mapOf,
  number,
  optional,
  orNull,
  record,
  text,
} from "../../src/foundation/rest/schema.ts";
import { optionalField, statusOnly } from "./contract.ts";

/**
 * Both balances in "GET /auth/wallet/balances" use this record, so a field added here is added to
 * `wallet` and `fantasy_wallet` alike. The amounts are text, while the `amount` of a transaction
 * below is a number, so a value can't be passed from one to the other without conversion.
 */
const wallet = record({ total: text, real_amount: text, bonus_amount: text, free_amount: text, real_currency: text });

/** An amount as a number or a numeric string. */
const amount = anyOf(number, text);

/** How a saved method is identified depends on its type: by a card's digits or an account's address. */
const account = {
  cc_type: optionalField(text),
  cc_last4: optionalField(text),
  venmo_id: optionalField(text),
  email: optionalField(text),
};

/**
 * One stage in a transaction's `status_events`. A stage can be left out, or be there with
 * `completed_at` null, and readers have to handle both. For example, `{ requested: { status:
 * "done", completed_at: 5 }, reviewed: { status: "open", completed_at: null } }` fits, with
 * `complete` left out.
 */
const step = optionalField(record({ status: text, completed_at: orNull(number) }));

/**
 * Each key is the method, a space and the path, with `:id` for the variable part. The map has no
 * type annotation, so its inferred type keeps the exact keys and each schema's own type;
 * `Record<string, ...>` would lose both. Similar fields differ between requests: `payment_type_id`
 * is optional among the preferred payments but required for withdrawal methods, and
 * `failed_reason` is an optional field in the transaction list but nullable in a transaction's
 * details.
 */
export const walletResponses = {
  "GET /auth/wallet/balances": record({ wallet, fantasy_wallet: wallet }),

  "GET /promo-codes": record({
    data: listOf(record({ promo_code_name: text, promo_code_description: text, wallet_group: text })),
  }),
  "GET /auth/wallet/deposit/options": record({
    data: listOf(
      record({
        iframe: flag,
        logos: listOf(text),
        min: number,
        max: number,
        name: text,
        order: number,
        supplier: text,
        type: text,
        value: text,
        accountId: text,
      }),
    ),
    preferred_payments: listOf(
      record({
        type: text,
        payment_method: text,
        ...account,
        payment_type_id: optionalField(text),
        is_expired: optionalField(flag),
      }),
    ),
  }),
  "GET /auth/wallet/deposit/fraud-risk": record({ data: record({ should_trigger_3ds: flag }) }),
  "POST /auth/wallet/deposit": record({
    data: record({
      payment_url: optionalField(text),
      status: optionalField(text),
      extra: optionalField(record({ user_wallet_id: text })),
    }),
  }),
  "POST /auth/wallet/reject-deposit": record({ success: flag }),

  "GET /auth/wallet/withdrawal/methods": record({
    data: listOf(
      record({
        type: text,
        payment_type_id: text,
        ...account,
        is_expired: optionalField(flag),
        closed_loop_remain: number,
        closed_loop_completed: optionalField(flag),
      }),
    ),
  }),
  "POST /auth/wallet/withdraw": record({
    // The service also rejects withdrawals with status 200, and gives the reason in one of these fields. So they are sent whenever they
    // have a value, while the back end can be set to omit every `optionalField`.
    message: optional(text),
    errors: optional(mapOf(anything)),
    error_codes: optional(listOf(text)),
  }),

  "GET /auth/wallet/removable-cards": record({
    data: listOf(
      record({
        payment_type_id: text,
        is_removable: flag,
        is_expired: flag,
        card_brand: text,
        last4_digits: text,
        logo_image_url: text,
        closed_loop_remain: number,
      }),
    ),
  }),
  "DELETE /auth/wallet/cards/:id": statusOnly,
  "PUT /auth/wallet/card": statusOnly,

  "GET /auth/wallet/transaction-activity": record({
    data: record({
      transactions: record({
        current_page: number,
        last_page: number,
        data: listOf(
          record({
            user_wallet_id: text,
            action: text,
            status: text,
            amount: number,
            created_at: number,
            failed_reason: optionalField(text),
            payment_method: optionalField(text),
            ...account,
          }),
        ),
      }),
    }),
  }),
  "GET /auth/wallet/transaction/:id": record({
    data: record({
      user_wallet_id: text,
      transaction_id: orNull(text),
      action: text,
      to: text,
      created_at: number,
      initiated: number,
      updated_at: number,
      status: text,
      before_balance: orNull(text),
      after_balance: orNull(text),
      amount: number,
      payment_method: orNull(text),
      failed_reason: orNull(text),
      daily_deposit_limit_after: orNull(number),
      weekly_deposit_limit_after: orNull(number),
      monthly_deposit_limit_after: orNull(number),
      status_events: record({ requested: step, reviewed: step, complete: step }),
      ...account,
    }),
  }),
  "GET /auth/wallet/year-end-statement": record({
    data: record({
      start_of_year_balance: amount,
      end_of_year_balance: amount,
      total_amount_deposited: amount,
      total_amount_wagered: amount,
      total_winnings: amount,
      total_successful_withdrawals: amount,
      number_of_wagers: number,
      winning_wagers_count: number,
    }),
  }),
};
