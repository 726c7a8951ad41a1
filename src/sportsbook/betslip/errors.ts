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
   * `rejection` is set if the service has rejected the request. The bets may have been placed nevertheless: if the network has
   * sent the request twice, the rejection may be for the second copy.
   */
  constructor(readonly rejection?: SubmitBetError) {
    super("It is unknown whether the bets were placed");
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

/** Returns a function that tells whether a code is one of these. */
const isOneOf =
  (...codes: string[]) =>
  (code: string) =>
    codes.includes(code);

/** Whether the code stands for a temporary error, after which the request is retried. */
export const sgpTemporaryErrorCodeSchema = isOneOf(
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

/** Whether the code says that the event offers no same-game combinations. */
export const sgpDisabledErrorCodeSchema = isOneOf(
  "sgp_not_enabled",
  "sgp_service_error",
  "sgp_not_allowed_for_event",
  "sgp_event_not_found",
);

/** Whether the code says that the selections can't be combined. */
export const sgpConflictingErrorCodeSchema = isOneOf(
  "conflicting_selections",
  "custom_markets_are_duplicated",
  "custom_markets_option_are_duplicated",
);
