import { listOf, number, oneOf, orNull, record, text } from "../../src/foundation/rest/schema.ts";
import { limitTypes } from "../world/limitKinds.ts";
import { optionalField, statusOnly } from "./contract.ts";

const period = oneOf("DAY", "WEEK", "MONTH");
/** The limit on a single play has no duration. */
const typeAndDuration = { type: oneOf(...limitTypes), duration: optionalField(period) };

export const limitsResponses = {
  "GET /auth/user-limits": record({
    data: listOf(
      record({
        ...typeAndDuration,
        amount: number,
        new_amount: orNull(number),
        current_state: number,
        limit_goes_live_at: number,
      }),
    ),
  }),
  "GET /auth/user-limits/confirmations": record({
    data: listOf(
      record({
        ...typeAndDuration,
        user_limit_id: optionalField(text),
        amount: optionalField(number),
        new_amount: optionalField(number),
        limit_goes_live_at: optionalField(number),
      }),
    ),
  }),
  "GET /auth/person-limits/history": record({
    data: listOf(
      record({
        created_at: number,
        limit_goes_live_at: optionalField(number),
        confirmed_status: optionalField(text),
        limit_type: text,
        duration: optionalField(period),
        amount: optionalField(number),
      }),
    ),
  }),
  "GET /auth/user-risk-limits": record({
    jurisdiction_limits: listOf(
      record({
        vertical: text,
        jurisdiction: text,
        duration: period,
        type: text,
        amount: number,
        status: text,
        limit_goes_live_at: optionalField(number),
      }),
    ),
  }),

  "POST /auth/user-limits/confirm-limit": statusOnly,
  "POST /auth/user-limits/limits": statusOnly,
  "POST /auth/user/self-exclude": statusOnly,
};
