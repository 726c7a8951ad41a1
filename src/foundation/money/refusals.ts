import type { GenericError } from "../rest/errors";

/**
 * Refusals that hold for the account or the data, whatever happened before. All others, like a lack of money, a reached limit
 * or a declined card, may answer the network's repetition of a request that the service has already carried out.
 */
const unrelatedToFirstRequest = [
  "user_account_block",
  "user_self_excluded",
  "unauthorized_access",
  "unable_to_access",
  "keycloak_token_invalid",
  "invalid_field",
  "wrong_product",
  // Entries are refused by number: too few picks, a wrong amount, no session, not verified, not offered here.
  "101",
  "102",
  "120",
  "121",
  "400",
];

export const mayAnswerRepetition = ({ error_codes }: GenericError) =>
  !error_codes.some((code) => unrelatedToFirstRequest.includes(code));
