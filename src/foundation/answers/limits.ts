import {
  anyOf,
  ifReadable,
  listOf,
  listOfKind,
  listOfReadable,
  number,
  numeric,
  oneOf,
  orElse,
  orNull,
  record,
  text,
} from "../rest/shape";

const period = oneOf("DAY", "WEEK", "MONTH");
const kind = { type: oneOf("DEPOSIT", "LOSE", "WAGER", "SINGLE_WAGER"), duration: orNull(period) };

/** GET /auth/user-limits */
export const UserLimitsSchema = record({
  data: listOfKind(
    record(kind),
    record({
      ...kind,
      /** In dollars; 0 is no limit. */
      amount: numeric,
      /** Asked for, but not yet in force. */
      new_amount: orElse(orNull(numeric), null),
      /** What the running period has used. */
      current_state: numeric,
      /** When `new_amount` takes effect, in epoch milliseconds; 0 when nothing is pending. */
      limit_goes_live_at: orElse(numeric, 0),
    }),
  ),
});

/** Without one the change can only be read. */
const user_limit_id = ifReadable(anyOf(text, number));

/** GET /auth/user-limits/confirmations */
export const ConfirmationsSchema = record({
  data: listOfReadable(
    record({
      ...kind,
      user_limit_id,
      amount: numeric,
      /** None when the limit is to go. */
      new_amount: ifReadable(numeric),
      /** From when on the change can be confirmed, in epoch milliseconds. */
      limit_goes_live_at: numeric,
    }),
  ),
});

/** The same, where none may be missing. */
export const ConfirmationIdsSchema = record({ data: listOf(record({ user_limit_id })) });

const ChangeSchema = record({
  created_at: numeric,
  /** 0 for what held at once. */
  limit_goes_live_at: ifReadable(numeric),
  confirmed_status: ifReadable(text),
  limit_type: text,
  duration: ifReadable(text),
  /** In dollars; of a break its hours. */
  amount: numeric,
});

/** GET /auth/person-limits/history */
export const LimitsHistorySchema = record({ data: listOfReadable(ChangeSchema) });

/** The same, but only breaks and exclusions, of which none may be missing. */
export const ExclusionsSchema = record({
  data: listOfKind(record({ limit_type: oneOf("SELF_EXCLUDE", "TIME_OUT") }), ChangeSchema),
});

/** GET /auth/user-risk-limits */
export const StateLimitsSchema = record({
  jurisdiction_limits: listOfReadable(
    record({
      /** The product that the limit is for. */
      vertical: text,
      jurisdiction: text,
      duration: period,
      type: text,
      amount: numeric,
      /** "active", "inactive" or "removed". */
      status: ifReadable(text),
      limit_goes_live_at: ifReadable(numeric),
    }),
  ),
});
