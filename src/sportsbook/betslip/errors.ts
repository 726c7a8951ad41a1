import type { DecodedLocation } from "../../session/compliance/geocomply";

/** Betting isn't allowed at the user's location. */
export class GeoComplyError extends Error {
  name = "GeoComplyError";
  constructor(readonly payload: DecodedLocation) {
    super("Geocomply error");
  }
}

/** The service has rejected a placement. */
export class SubmitBetError extends Error {
  name = "SubmitBetError";
  constructor(
    message: string,
    readonly code?: string,
    readonly params?: Record<string, unknown>,
  ) {
    super(message);
  }
}

/** It is unknown whether the bets were placed. Never show "placed" or "rejected" for it. */
export class BetOutcomeUnknownError extends Error {
  name = "BetOutcomeUnknownError";
  /**
   * `refusal` is the service's rejection, if there was one. The bets may have been placed nevertheless: if the network has sent
   * the request twice, the rejection may be for the second copy.
   */
  constructor(readonly rejection?: SubmitBetError) {
    super("Nobody can tell whether the bets were placed");
  }
}

/** The service has no odds for a same-game combination. */
export class SgpBetError extends Error {
  name = "SgpBetError";
  constructor(
    message: string,
    readonly code: string,
  ) {
    super(message);
  }
}

const anyOf =
  (...codes: string[]) =>
  (code: string) =>
    codes.includes(code);

/** Temporary errors, which are retried. */
export const sgpTemporaryErrorCodeSchema = anyOf(
  "sgp_temporarily_unavailable",
  "custom_market_is_not_open",
  "custom_unable_to_find_market",
  "custom_market_is_suspended",
  "custom_market_does_not_have_options",
  "custom_option_does_not_belong_to_market",
  "custom_option_does_not_have_bet_value",
  "custom_selection_is_suspended",
  "custom_selection_is_not_open",
  "sgp_market_is_not_open",
  "sgp_market_not_found",
  "sgp_custom_selection_is_suspended",
  "sgp_not_available_pricing",
  "sgp_matrix_not_available",
  "sgp_unknown_error_code",
);

/** The event offers no same-game combinations. */
export const sgpDisabledErrorCodeSchema = anyOf(
  "sgp_not_enabled",
  "sgp_service_error",
  "sgp_not_allowed_for_event",
  "sgp_event_not_found",
);

/** These selections can't be combined. */
export const sgpConflictingErrorCodeSchema = anyOf(
  "conflicting_selections",
  "custom_markets_are_duplicated",
  "custom_markets_option_are_duplicated",
);
