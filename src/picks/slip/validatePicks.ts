import { delay, fromValue, makeSubject, merge, pipe, take, toPromise } from "wonka";
import type { GameMode } from "../../foundation/graphql/enumerations";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { logger } from "../../foundation/logging/logger";
import { t } from "../../foundation/texts/texts";
import { type EntryRule, getAllEntryRules } from "../entryRules/entryRules";
import { ValidateEntryWithRulesDocument, type ValidateEntryWithRulesQuery } from "../graphql/documents";
import { validateEntryAmount } from "./entryAmounts";
import { mapPicksToApiData } from "./lineups";
import { useBetslipStore } from "./pickSlipStore";
import { type BetSlipPick, type EntryValidationResult, nameLineup } from "./picks";
import { getStake, type Stake } from "./terms";

/** What a validation is about. Its answer counts for nothing else. */
export type Question = Stake & { picks: readonly BetSlipPick[] };

const isSameLineup = (one: readonly BetSlipPick[], other: readonly BetSlipPick[]) =>
  nameLineup(one) === nameLineup(other);

const isSameQuestion = (one: Question, other: Question) =>
  one.amount === other.amount && one.currency === other.currency && isSameLineup(one.picks, other.picks);

/** What is asked about the slip as it stands: its picks with the amount of the active game mode. */
export function getSlipQuestion(): Question {
  const slip = useBetslipStore.getState();
  return { picks: slip.betslip, ...getStake(slip) };
}

const idsOf = (rules: readonly EntryRule[]) => rules.flatMap(({ id }) => id ?? []);

/** In milliseconds. Then the answer is lost, and whoever shows the lineup asks again. */
const LONGEST_WAIT = 10_000;

/** Ends the wait for the former answer. If that hangs, the same question would only join in. */
const newQuestion = makeSubject<undefined>();

async function ask({ picks, amount, currency }: Question, rules: readonly EntryRule[]) {
  const variables = {
    rulesIds: idsOf(rules),
    entry: { amount, currency, picks: mapPicksToApiData(picks) },
  };
  newQuestion.next(undefined);
  const answers = graphqlClient
    .getState()
    .query<ValidateEntryWithRulesQuery>(ValidateEntryWithRulesDocument, variables, { requestPolicy: "network-only" });
  const tooLate = pipe(fromValue(undefined), delay(LONGEST_WAIT));
  const answer = await pipe(merge([answers, newQuestion.source, tooLate]), take(1), toPromise);
  return answer?.data?.validateEntryOnEntryRules;
}

/** Keeps the results for the slip. Gives that of Perfect play, which decides what the user is asked. */
function keep(validations: EntryValidationResult[], rules: EntryRule[], { picks, amount, currency }: Question) {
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
  if (!perfect) throw new Error(t("error:betslip_pickem.perfect_play_validation_not_found"));
  const shown = validations.filter((validation) => !isOfOther(validation));
  const amountValidations = {
    DYNAMIC: validateEntryAmount(amount, currency, resultOf("DYNAMIC")),
    PERFECT: validateEntryAmount(amount, currency, perfect),
  };
  const judged = { lineup: nameLineup(picks), amount, currency };
  useBetslipStore.getState().actions.setValidationData(shown, rules, amountValidations, judged);
  return perfect;
}

let running: Question | undefined;

/**
 * Has the service judge a lineup, and keeps the answer if the slip still holds that lineup; otherwise the slip is judged
 * as it stands by then. Gives the result of Perfect play, "no answer", or nothing where another question took its place.
 */
export async function validateLineup(question: Question, runMode: "cancelPrevious" | "ignoreIfRunning") {
  if (runMode === "ignoreIfRunning" && running && isSameQuestion(running, question)) return undefined;
  const { setValidating } = useBetslipStore.getState().actions;
  const rules = getAllEntryRules();
  // Nobody can judge it yet. Asked now, it would hold back the question that follows the rules.
  if (!idsOf(rules).length) return undefined;
  running = question;
  setValidating(true);
  try {
    const validations = await ask(question, rules);
    if (running !== question) return undefined;

    const current = getSlipQuestion();
    if (current.picks.length && !isSameLineup(current.picks, question.picks)) {
      return validateLineup(current, "cancelPrevious");
    }
    running = undefined;
    if (validations && current.picks.length) return keep(validations, rules, question);
    setValidating(false);
    if (!current.picks.length) return undefined;
    logger.warn("[Betslip]", "No response for validate betslip. Is network down!?");
    return "no answer";
  } catch (error) {
    if (running && running !== question) return undefined;
    running = undefined;
    logger.warn("[Betslip]", "Error validating picks", error);
    setValidating(false);
    return undefined;
  }
}
