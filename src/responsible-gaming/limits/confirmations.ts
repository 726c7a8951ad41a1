import { useQuery } from "@tanstack/react-query";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { queryClient } from "../../foundation/rest/queryClient";
import {
  anyOf,
  listOfReadable,
  number,
  oneOf,
  optional,
  orNull,
  record,
  type Shaped,
  text,
} from "../../foundation/rest/shape";
import type { ReadOptions } from "../../session/account/readOptions";
import { userLimitsKeys } from "../../session/account/userKeys";
import { LimitDuration, LimitType } from "../../session/account/userLimits";
import { useHasValidSession } from "../../session/user/useHasValidSession";
import { useLimitRequest } from "../useLimitRequest";

const ConfirmationsSchema = listOfReadable(
  record({
    /** Without one the change can only be read. */
    user_limit_id: optional(anyOf(text, number)),
    type: oneOf(LimitType),
    duration: orNull(oneOf(LimitDuration)),
    amount: number,
    /** None when the limit is to go. */
    new_amount: optional(orNull(number)),
    /** From when on the change can be confirmed, in epoch milliseconds. */
    limit_goes_live_at: number,
  }),
);
type Confirmations = Shaped<typeof ConfirmationsSchema>;

async function getConfirmations() {
  const { data } = await morvane.get<{ data: unknown }>(path`/auth/user-limits/confirmations`);
  return ConfirmationsSchema(data);
}

/** The looser limits that the user has asked for, and must confirm after the waiting time. */
export const useUserLimitConfirmations = <Data = Confirmations>(options?: ReadOptions<Confirmations, Data>) =>
  useQuery({
    queryKey: userLimitsKeys.confirmations(),
    queryFn: getConfirmations,
    enabled: useHasValidSession(),
    ...options,
  });

export const confirmationLimitsSelector = (type: LimitType) => (confirmations: Confirmations) =>
  confirmations.filter((confirmation) => confirmation.type === type);

export const hasConfirmationLimitsSelector = (type: LimitType) => (confirmations: Confirmations) =>
  confirmationLimitsSelector(type)(confirmations).length > 0;

type Decision = { user_limit_id: string | number; confirmation_action: "accept" | "reject" };

const decide = (decision: Decision) => morvane.post(path`/auth/user-limits/confirm-limit`, { json: decision });

/** What has been decided is listed no longer. */
async function isHeld({ user_limit_id }: Decision) {
  const queryKey = userLimitsKeys.confirmations();
  const waiting = await queryClient.fetchQuery({ queryKey, queryFn: getConfirmations, staleTime: 0 });
  return waiting.every((confirmation) => confirmation.user_limit_id !== user_limit_id);
}

export const useConfirmPendingLimits = () => useLimitRequest({ send: decide, isHeld });
