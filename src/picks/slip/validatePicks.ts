import { createRequest } from "urql";
import { filter, makeSubject, pipe, take, takeUntil, toPromise } from "wonka";
import type { GameMode } from "../../foundation/graphql/enumerations";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { logger } from "../../foundation/logging/logger";
import { t } from "../../foundation/texts/texts";
import { getAllEntryRules, hasEntryRules } from "../entryRules/entryRules";
import { refreshEntryRules } from "../entryRules/readEntryRules";
import { ValidateEntryWithRulesDocument, type ValidateEntryWithRulesQuery } from "../graphql/documents";
import { validateEntryAmount } from "./entryAmounts";
import { mapPicksToApiData } from "./lineups";
import { useBetslipStore, VALIDATION_TIMEOUT } from "./pickSlipStore";
import { type BetSlipPick, type EntryValidationResult, getLineupKey } from "./picks";
import { getStake, isSameRequest, type Stake, type ValidationRequest } from "./validationState";

export type PicksWithStake = Stake & { picks: readonly BetSlipPick[] };

/** Returns the slip's picks with the active game mode's stake. */
export function getPicksWithStake(): PicksWithStake {
  const slip = useBetslipStore.getState();
  return { picks: slip.betslip, ...getStake(slip) };
}

const toRequest = ({ picks, ...stake }: PicksWithStake): ValidationRequest => ({
  ...stake,
  lineup: getLineupKey(picks),
});

/** What the latest attempt validates, and when it began by `performance.now()`. */
let latestAttempt: PicksWithStake | undefined;
let latestAttemptAt = Number.NEGATIVE_INFINITY;

/**
 * Emits the key of each request that is sent, which cancels requests for other picks or stakes. Earlier attempts of the same request go
 * on, because their response counts as well.
 */
const requestKeys = makeSubject<number>();
let requestCount = 0;

/** Returns the validation by each rule. Undefined without a response, or if a newer request has replaced this one. */
async function requestValidation(attempt: PicksWithStake) {
  if (!hasEntryRules(getAllEntryRules())) await refreshEntryRules();
  const rulesIds = getAllEntryRules().flatMap(({ id }) => id ?? []);
  if (!rulesIds.length || latestAttempt !== attempt) return undefined;

  const { picks, amount, currency } = attempt;
  const variables = { rulesIds, entry: { amount, currency, picks: mapPicksToApiData(picks) } };
  const request = createRequest<ValidateEntryWithRulesQuery>(ValidateEntryWithRulesDocument, variables);
  requestKeys.next(request.key);
  // With the same key, the client wouldn't send a retry, but wait for the request that hangs.
  requestCount += 1;
  const uniqueRequest = { ...request, key: request.key + requestCount };
  const newerRequest = pipe(
    requestKeys.source,
    filter((key) => key !== request.key),
  );
  const response = await pipe(
    graphqlClient.getState().executeQuery(uniqueRequest, { requestPolicy: "network-only" }),
    takeUntil(newerRequest),
    take(1),
    toPromise,
  );
  return response?.data?.validateEntryOnEntryRules;
}

/** Stores the results in the slip. Returns the result for Perfect play, which determines what the user is asked. */
function storeValidations(validations: EntryValidationResult[], request: ValidationRequest) {
  const rules = getAllEntryRules();
  const { amount, currency } = request;
  const findRule = (mode: GameMode) => rules.find(({ gameMode }) => gameMode === mode);
  const findResult = (mode: GameMode) => {
    const id = findRule(mode)?.id;
    return id ? validations.find(({ entryRulesId }) => entryRulesId === id) : undefined;
  };
  /** If a game mode has two rules, entries use the first. The other rule's payouts must not be shown. */
  const isForOtherRule = ({ entryRulesId }: EntryValidationResult) => {
    const rule = rules.find(({ id }) => id === entryRulesId);
    return !!rule && rule !== findRule(rule.gameMode);
  };
  const perfect = findResult("PERFECT");
  if (!perfect) {
    logger.warn("[Betslip]", "Error validating picks", t("error:betslip_pickem.perfect_play_validation_not_found"));
    return undefined;
  }
  const usedValidations = validations.filter((validation) => !isForOtherRule(validation));
  const amountValidations = {
    DYNAMIC: validateEntryAmount(amount, currency, findResult("DYNAMIC")),
    PERFECT: validateEntryAmount(amount, currency, perfect),
  };
  useBetslipStore.getState().actions.setValidationData(usedValidations, rules, amountValidations, request);
  return perfect;
}

/** What a validation does while the same request is already in flight. */
export type RunMode =
  /** Sends the request all the same. The first of both responses counts. */
  | "alwaysSend"
  /** For screens that regain focus: the user waits for the request in flight. */
  | "joinRunning"
  /** For retries in the background: the same, but the error stays visible until a response arrives. */
  | "retry";

/** Returns whether to send the request, and updates the state that the user sees. */
function prepareRequest(request: ValidationRequest, runMode: RunMode) {
  const { pendingValidation, actions } = useBetslipStore.getState();
  const isSameInFlight =
    !!pendingValidation &&
    isSameRequest(pendingValidation, request) &&
    performance.now() - latestAttemptAt < VALIDATION_TIMEOUT;
  const shouldSend = runMode === "alwaysSend" || !isSameInFlight;
  const state = runMode === "retry" ? "failed" : "pending";
  // If a retry in the background is in flight, the user still sees the earlier error, and now waits for that retry.
  const isErrorShown = pendingValidation?.state === "failed";
  if (shouldSend || isErrorShown) actions.setPendingValidation({ ...request, state });
  return shouldSend;
}

/**
 * Validates a lineup and stores the response, however late, unless a newer request has replaced it. If the slip holds other
 * picks by then, validates those. Returns the result of Perfect play, "failed" without a usable response, or "superseded" if the
 * outcome is up to another attempt.
 */
export async function validateLineup(
  attempt: PicksWithStake,
  runMode: RunMode,
): Promise<EntryValidationResult | "failed" | "superseded"> {
  const request = toRequest(attempt);
  if (!prepareRequest(request, runMode)) return "superseded";
  latestAttempt = attempt;
  latestAttemptAt = performance.now();
  const validations = await requestValidation(attempt);
  const isLatestAttempt = latestAttempt === attempt;
  if (!validations && !isLatestAttempt) return "superseded";
  const { pendingValidation, actions } = useBetslipStore.getState();
  // Another attempt has received a response, or the slip was cleared.
  if (!pendingValidation) return "superseded";
  const current = getPicksWithStake();
  if (getLineupKey(current.picks) !== request.lineup) return validateLineup(current, "alwaysSend");

  if (validations) {
    const perfectResult = storeValidations(validations, request);
    if (perfectResult) return perfectResult;
    // This response is unusable, but that of the latest attempt may be better.
    if (!isLatestAttempt) return "superseded";
  }
  // Nothing is in flight any more, so the next attempt must send a request.
  latestAttemptAt = Number.NEGATIVE_INFINITY;
  actions.setPendingValidation({ ...request, state: "failed" });
  return "failed";
}
