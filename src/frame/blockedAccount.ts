import { isErrorResponse } from "../foundation/rest/errors";

/** Whether a service rejected a request because the account is blocked. */
export const isUserBlockedError = (error: unknown) =>
  isErrorResponse(error) && error.error_codes.includes("user_account_block");
