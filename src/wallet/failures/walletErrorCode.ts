import type { ErrorResponse } from "../../foundation/rest/errors";

/** The code by which the wallet's service explains a refusal, if it does. */
export function getWalletErrorCode({ errors, error_codes }: Partial<Pick<ErrorResponse, "errors" | "error_codes">>) {
  const code = errors?.error_code || error_codes?.[0];
  return typeof code === "string" ? code : undefined;
}
