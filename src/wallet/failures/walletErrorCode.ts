import type { ErrorResponse } from "../../foundation/rest/errors";

/** Returns the code by which the wallet service explains a refusal, if there is one. */
export function getWalletErrorCode({ errors, error_codes }: Partial<Pick<ErrorResponse, "errors" | "error_codes">>) {
  const code = errors?.error_code || error_codes?.[0];
  return typeof code === "string" ? code : undefined;
}
