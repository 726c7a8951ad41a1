import { useMutation } from "@tanstack/react-query";
import { logger } from "../../foundation/logging/logger";
import { defaultMessage, GenericError } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { ignoreBody } from "../../foundation/rest/schema";
import { t } from "../../foundation/texts/texts";

const LOG_TAG_ACCOUNT_DETAILS_UPDATE = "[Account Details Update]";

/** Leaves out the error's message, because it may repeat what the user typed. */
export function logRejectedUpdate(message: string, error: unknown, level: "warn" | "error" = "warn") {
  if (!(error instanceof GenericError)) return;
  const { status, error_codes } = error;
  logger[level](LOG_TAG_ACCOUNT_DETAILS_UPDATE, message, { status, error_codes });
}

/** The service expects all changed fields in `address`. Some changes need a code that was sent to the user. */
type UserInformationChange = { address: object; code?: string };

/** Changes the user's details. Fails with the service's reason, or with a general one. */
export async function updateUserInformation(change: UserInformationChange) {
  try {
    await morvane.put(path`/auth/user/user-information`, ignoreBody, { json: change });
  } catch (error) {
    logRejectedUpdate("Error updating user information", error);
    if (error instanceof GenericError) {
      const hasReason = error.message !== defaultMessage(error.status ?? 0);
      if (!hasReason) error.message = t("account:error_updating_user_information");
    }
    throw error;
  }
}

export const useUpdateUserInformation = () =>
  // Personal details don't stay in the cache after the caller has unmounted.
  useMutation({ mutationFn: updateUserInformation, gcTime: 0 });
