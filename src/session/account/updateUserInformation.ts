import { useMutation } from "@tanstack/react-query";
import { GenericError, unexplained } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { unread } from "../../foundation/rest/shape";
import { t } from "../../foundation/texts/texts";
import { logRefusedUpdate } from "./logRefusedUpdate";

/** The fields to change stand in `address`, whatever they are. Some changes need a code that the user was sent. */
type UserInformationChange = { address: object; code?: string };

/** Changes what the service holds about the user. Fails with the service's reason, or with a general one. */
export async function updateUserInformation(change: UserInformationChange) {
  try {
    await morvane.put(path`/auth/user/user-information`, unread, { json: change });
  } catch (error) {
    logRefusedUpdate("Error updating user information", error);
    if (error instanceof GenericError && error.message === unexplained(error.status ?? 0))
      error.message = t("account:error_updating_user_information");
    throw error;
  }
}

export const useUpdateUserInformation = () =>
  // What was sent is forgotten with the caller.
  useMutation({ mutationFn: updateUserInformation, gcTime: 0 });
