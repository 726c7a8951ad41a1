import { createRequest } from "urql";
import { filter, makeSubject, pipe, take, takeUntil, toPromise } from "wonka";
import type { GameMode } from "../../foundation/graphql/enumerations";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { logger } from "../../foundation/logging/logger";
import { t } from "../../foundation/texts/texts";
import { getAllEntryRules, hasEntryRules } from "../entryRules/entryRules";
import { refreshEntryRules } from "../entryRules/refreshEntryRules";
import { ValidateEntryWithRulesDocument, type ValidateEntryWithRulesQuery } from "../graphql/documents";
import { validateEntryAmount } from "./entryAmounts";
import { getStake, isSameQuestion, type Question, type Stake } from "./judgement";
import { mapPicksToApiData } from "./lineups";
import { LONGEST_WAIT, useBetslipStore } from "./pickSlipStore";
import { type BetSlipPick, type EntryValidationResult, nameLineup } from "./picks";

/** Picks with what is played on them. */
export type PlayedPicks = Stake & { picks: readonly BetSlipPick[] };

/** What is asked about the slip as it stands: its picks with the amount of the active game mode. */
export function getSlipQuestion(): PlayedPicks {
  const slip = useBetslipStore.getState();
  return { picks: slip.betslip, ...getStake(slip) };
}

const toQuestion = ({ picks, ...stake }: PlayedPicks): Question => ({ ...stake, lineup: nameLineup(picks) });

/** The last try, and when it began, by `performance.now()`. */
let latest: PlayedPicks | undefined;
let latestAt = Number.NEGATIVE_INFINITY;

/** The key of each request. Nobody waits for answers to anything but the last. */
const requestKeys = makeSubject<number>();
let requestCount = 0;

/** Returns what the service says by each rule. Nothing when it doesn't answer, or something else is asked meanwhile. */
async function ask(played: PlayedPicks) {
  if (!hasEntryRules(getAllEntryRules())) await refreshEntryRules();
  const rulesIds = getAllEntryRules().flatMap(({ id }) => id ?? []);
  if (!rulesIds.length || latest !== played) return undefined;

  const { picks, amount, currency } = played;
  const variables = { rulesIds, entry: { amount, currency, picks: mapPicksToApiData(picks) } };
  const request = createRequest<ValidateEntryWithRulesQuery>(ValidateEntryWithRulesDocument, variables);
  requestKeys.next(request.key);
  // With the same key a second try would only join in with a request that hangs.
  const ownRequest = { ...request, key: request.key + ++requestCount };
  const isReplaced = pipe(
    requestKeys.source,
    filter((key) => key !== request.key),
  );
  const answer = await pipe(
    graphqlClient.getState().executeQuery(ownRequest, { requestPolicy: "network-only" }),
    takeUntil(isReplaced),
    take(1),
    toPromise,
  );
  return answer?.data?.validateEntryOnEntryRules;
}

/** Keeps the results for the slip. Returns that of Perfect play, which decides what the user is asked. */
function keep(validations: EntryValidationResult[], question: Question) {
  const rules = getAllEntryRules();
  const { amount, currency } = question;
  const ruleOf = (mode: GameMode) => rules.find(({ gameMode }) => gameMode === mode);
  const resultOf = (mode: GameMode) => {
    const id = ruleOf(mode)?.id;
    return id ? validations.find(({ entryRulesId }) => entryRulesId === id) : undefined;
  };
  /** Of two rules for one game mode entries are placed by the first. What the other one pays must not be shown. */
  const isOfOther = ({ entryRulesId }: EntryValidationResult) => {
    const rule = rules.find(({ id }) => id === entryRulesId);
    return !!rule && rule !== ruleOf(rule.gameMode);
  };
  const perfect = resultOf("PERFECT");
  if (!perfect) {
    logger.warn("[Betslip]", "Error validating picks", t("error:betslip_pickem.perfect_play_validation_not_found"));
    return undefined;
  }
  const shown = validations.filter((validation) => !isOfOther(validation));
  const amountValidations = {
    DYNAMIC: validateEntryAmount(amount, currency, resultOf("DYNAMIC")),
    PERFECT: validateEntryAmount(amount, currency, perfect),
  };
  useBetslipStore.getState().actions.setValidationData(shown, rules, amountValidations, question);
  return perfect;
}

export type RunMode =
  | "cancelPrevious"
  /** For what comes to the front: the user waits for the answer that is on its way. */
  | "ignoreIfRunning"
  /** While the user is told that no answer has come. That stays until one does. */
  | "retry";

/** Opens the question, unless the service is at it already. */
function open(question: Question, runMode: RunMode) {
  const { openQuestion, actions } = useBetslipStore.getState();
  const isOpen = !!openQuestion && isSameQuestion(openQuestion, question);
  const isRunning = runMode !== "cancelPrevious" && isOpen && performance.now() - latestAt < LONGEST_WAIT;
  const state = runMode === "retry" ? "failed" : "asked";
  if (!isRunning || openQuestion?.state === "failed") actions.setOpenQuestion({ ...question, state });
  return !isRunning;
}

/**
 * Has the service judge a lineup, and keeps the answer, however late, unless something else has been asked since. Where
 * the slip holds other picks by then, these are judged. Returns the result of Perfect play, "no answer", or nothing where
 * another question or try has taken its place.
 */
export async function validateLineup(
  played: PlayedPicks,
  runMode: RunMode,
): Promise<EntryValidationResult | "no answer" | undefined> {
  const question = toQuestion(played);
  if (!open(question, runMode)) return undefined;
  latest = played;
  latestAt = performance.now();
  const validations = await ask(played);
  if (!validations && latest !== played) return undefined;
  const { openQuestion, actions } = useBetslipStore.getState();
  // Another try has been answered, or the slip emptied.
  if (!openQuestion) return undefined;
  const current = getSlipQuestion();
  if (nameLineup(current.picks) !== question.lineup) return validateLineup(current, "cancelPrevious");
  const result = validations ? keep(validations, question) : undefined;
  if (result || latest !== played) return result;

  if (!validations) logger.warn("[Betslip]", "No response for validate betslip. Is network down!?");
  latestAt = Number.NEGATIVE_INFINITY;
  actions.setOpenQuestion({ ...question, state: "failed" });
  return "no answer";
}
