import type { Currency, GameMode } from "../../foundation/graphql/enumerations";
import { toCents } from "../../foundation/money/money";
import { type BetSlipPick, getSelectedGameModes, nameLineup, type Play } from "./picks";

/** What is played with. */
export type Stake = { amount: number; currency: Currency };

/** What the service judges: a lineup, by its name, with a stake. It answers for all game modes at once. */
export type Question = Stake & { lineup: string };

/** The last question, as long as it has no answer. A late one still counts. */
export type OpenQuestion = Question & {
  /**
   * "asked": the user waits, and can't change the lineup. "hanging": the wait goes on, but the lineup can change.
   * "failed": the user is told, and can ask again.
   */
  state: "asked" | "hanging" | "failed";
};

/** "unasked": whoever shows the slip is about to ask. */
export type Judgement = OpenQuestion["state"] | "answered" | "unasked";

export type JudgedSlip = {
  betslip: readonly BetSlipPick[];
  plays: Record<GameMode, Play>;
  openQuestion?: OpenQuestion;
  /** What the last answer speaks of. */
  judged?: Question;
};

/** All game modes are judged with the stake of the active one. */
export function getStake({ plays }: Pick<JudgedSlip, "plays">): Stake {
  const [gameMode] = getSelectedGameModes(plays);
  const { amount = 0, currency = "USD" } = gameMode ? plays[gameMode] : {};
  return { amount, currency };
}

export const isSameQuestion = (one: Question, other: Question) =>
  one.lineup === other.lineup && one.currency === other.currency && toCents(one.amount) === toCents(other.amount);

/** Whether a question is about the slip's lineup, with as much of a stake as is given. */
const isAbout = (question: Question | undefined, { betslip }: Pick<JudgedSlip, "betslip">, stake: Partial<Stake>) =>
  !!question && isSameQuestion(question, { ...question, ...stake, lineup: nameLineup(betslip) });

/**
 * Whether the last answer speaks of the lineup as it is now, with that stake. Its multipliers hold for every amount in the
 * same currency, and what the lineup may hold for every stake.
 */
export const isJudged = (slip: Pick<JudgedSlip, "betslip" | "judged">, stake: Partial<Stake>) =>
  isAbout(slip.judged, slip, stake);

/**
 * How far the service is with the lineup and a stake. While it judges them again, the user waits for that, but no longer
 * than "asked" lasts: then the former answer counts.
 */
export function getJudgement(slip: JudgedSlip, stake: Partial<Stake> = getStake(slip)): Judgement {
  const state = isAbout(slip.openQuestion, slip, stake) ? slip.openQuestion?.state : undefined;
  if (state !== "asked" && isJudged(slip, stake)) return "answered";
  return state ?? "unasked";
}
