import { useQuery } from "@tanstack/react-query";
import { ConfirmationIdsSchema, ConfirmationsSchema } from "../../foundation/answers/limits";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { type Shaped, unread } from "../../foundation/rest/shape";
import type { ReadOptions } from "../../session/account/readOptions";
import { userLimitsKeys } from "../../session/account/userKeys";
import type { LimitType } from "../../session/account/userLimits";
import { useHasValidSession } from "../../session/user/useHasValidSession";
import { useLimitRequest } from "../useLimitRequest";

type Confirmations = Shaped<typeof ConfirmationsSchema>["data"];

const address = path`/auth/user-limits/confirmations`;

const getConfirmations = async () => (await morvane.get(address, ConfirmationsSchema)).data;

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

const decide = (decision: Decision) => morvane.post(path`/auth/user-limits/confirm-limit`, unread, { json: decision });

/** What has been decided is listed no longer. Fails where one can't be read: it may be this one. */
async function isHeld({ user_limit_id }: Decision) {
  const { data } = await morvane.get(address, ConfirmationIdsSchema);
  return data.every((confirmation) => confirmation.user_limit_id !== user_limit_id);
}

export const useConfirmPendingLimits = () => useLimitRequest({ send: decide, isHeld });
