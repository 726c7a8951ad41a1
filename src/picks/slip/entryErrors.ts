import { findExceeded, getAllowances, type LimitUsage } from "../../responsible-gaming/allowances";
import { type DecodedLocation, getGeoComplyErrorMessage } from "../../session/compliance/geocomply";
import { CreateEntryAccuracyError, PRECISE_LOCATION_ADVICE } from "../../session/location/locationAccuracy";
import type { EntryInfoFragment } from "../graphql/documents";

/** The fantasy service's codes for rejected entries and invalid lineups. */
export enum EntryErrorCodes {
  INVALID_CRITERIA = 101,
  INVALID_AMOUNT = 102,
  INSUFFICIENT_FUNDS = 103,
  DUPLICATE_PICKS = 104,
  GENERIC_FU_FAILURE = 105,
  MAX_ENTRY_AMOUNT_SURPASSED = 109,
  MAX_PLAYER_AMOUNT_SURPASSED = 110,
  SESSION_INVALID = 120,
  NOT_VERIFIED = 121,
  RESTRICTION_SAME_OUTCOME = 250,
  RESTRICTION_DIFFERENT_OUTCOME = 251,
  NHL_RESTRICTION_SAME_OUTCOME = 255,
  NHL_RESTRICTION_DIFFERENT_OUTCOME = 256,
  NFL_RESTRICTION_SAME_OUTCOME = 257,
  NFL_RESTRICTION_DIFFERENT_OUTCOME = 258,
  NFL_REGULAR_SEASON_RESTRICTION_LESS_OUTCOMES = 259,
  P2P_MAX_ENTRIES_REACHED = 270,
  INVALID_ENTRY_PARAMS = 400,
  INVALID_EVENT_STATUS = 401,
  INVALID_PROJECTION = 402,
}

export type RejectionReason = Partial<Pick<EntryInfoFragment, "reasonCode" | "reasonText">>;

export class CreateEntryError extends Error {
  name = "CreateEntryError";

  constructor(
    message: string,
    readonly response?: RejectionReason,
  ) {
    super(message);
  }
}

type Code = number | null | undefined;

const isRestrictionOrP2pLimit = (code: number) => code >= 250 && code <= 299;
const codesWithServiceText = [
  EntryErrorCodes.GENERIC_FU_FAILURE,
  EntryErrorCodes.INVALID_ENTRY_PARAMS,
  EntryErrorCodes.INVALID_EVENT_STATUS,
  EntryErrorCodes.INVALID_PROJECTION,
];

/** Whether the service's own text is shown for this code, and not one of the `texts` below. */
const customReasonErrorCode = (code: Code) =>
  !!code && (codesWithServiceText.includes(code) || isRestrictionOrP2pLimit(code));

const texts: Partial<Record<number, string>> = {
  [EntryErrorCodes.INVALID_CRITERIA]:
    "Entry does not meet the min. requirements.\n- Choose at least {minPlayers} Players \n- Choose at least {minTeams} different teams",
  [EntryErrorCodes.INSUFFICIENT_FUNDS]: "Not enough funds in your account to enter this contest.",
  [EntryErrorCodes.MAX_ENTRY_AMOUNT_SURPASSED]: "Entry amount exceeded max amount.",
  [EntryErrorCodes.MAX_PLAYER_AMOUNT_SURPASSED]: "This player is no longer available.",
  [EntryErrorCodes.SESSION_INVALID]: "Sorry, it looks like you are not logged in. Please log in again and place entry",
  [EntryErrorCodes.NOT_VERIFIED]: "Your account has not been verified, please complete verification to place entry",
};

/** Returns the text for a code. `parameters` replace their names in the text: "{minTeams}". */
export function getSubmitEntryErrorMsg(code?: Code, parameters: Record<string, string | number> = {}) {
  let text = (code && texts[code]) || "Sorry, there is an issue with your entry, please try again";
  for (const [name, value] of Object.entries(parameters)) text = text.replace(`{${name}}`, () => String(value));
  return text;
}

const defaultTitle = "Failed to submit entry";

const getCustomErrorTitle = (code: Code, title: string) =>
  code === EntryErrorCodes.P2P_MAX_ENTRIES_REACHED ? "Maximum Entry Limit Reached" : title;

const isRejectedLocation = (failure: unknown): failure is DecodedLocation =>
  typeof failure === "object" &&
  failure !== null &&
  "geo_session_token" in failure &&
  !!failure.geo_session_token &&
  !("can_bet" in failure && failure.can_bet);

type Minimums = { minNumberOfPicks: number; minNumberOfTeams: number };
type ErrorInfo = { title: string; subtitle: string; needsLocationAccuracy: boolean };

/** Describes why an entry wasn't placed, and whether the user must allow precise location in the system's settings. */
export function getErrorInfo(failure: unknown, { minNumberOfPicks, minNumberOfTeams }: Minimums): ErrorInfo {
  const generalAdvice = "If the issue persists try re-starting the app, or logout and login again.";
  if (isRejectedLocation(failure)) {
    const locationAdvice = getGeoComplyErrorMessage(failure);
    return { title: "Location failure", subtitle: locationAdvice || generalAdvice, needsLocationAccuracy: false };
  }
  if (failure instanceof CreateEntryError) {
    const { reasonCode, reasonText } = failure.response ?? {};
    const defaultText = getSubmitEntryErrorMsg(reasonCode, {
      minPlayers: minNumberOfPicks,
      minTeams: minNumberOfTeams,
    });
    return {
      title: getCustomErrorTitle(reasonCode, defaultTitle),
      subtitle: customReasonErrorCode(reasonCode) ? (reasonText ?? defaultText) : defaultText,
      needsLocationAccuracy: false,
    };
  }
  if (failure instanceof CreateEntryAccuracyError) {
    return { title: defaultTitle, subtitle: PRECISE_LOCATION_ADVICE, needsLocationAccuracy: true };
  }
  return { title: defaultTitle, subtitle: generalAdvice, needsLocationAccuracy: false };
}

/** Returns the message about the first of the user's own limits that an amount exceeds, or an empty string. */
export const getWagerLimitErrorMessage = (amount: string, limits: readonly LimitUsage[]) =>
  findExceeded(Number.parseFloat(amount), getAllowances("entry", limits))?.message ?? "";
