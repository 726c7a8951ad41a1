import type { Currency, GameMode } from "../../foundation/graphql/enumerations";
import { toCents } from "../../foundation/money/money";
import { countBoostedPicks, getDynamicPayout, getWinningPicksAndToWin } from "./payouts";
import {
  type BetSlipPick,
  type EntryValidationResult,
  getSelectedGameModes,
  nameLineup,
  type Play,
  type ValidationData,
} from "./picks";

/** What is played with. */
export type Stake = { amount: number; currency: Currency };

/** What the service has judged: a lineup, by its name, with a stake. */
export type Judged = Stake & { lineup: string };

type Slip = {
  betslip: readonly BetSlipPick[];
  plays: Record<GameMode, Play>;
  validationData: ValidationData;
  judged?: Judged;
};

/** All game modes are judged with the stake of the active one. */
export function getStake({ plays }: Pick<Slip, "plays">): Stake {
  const [gameMode] = getSelectedGameModes(plays);
  const { amount = 0, currency = "USD" } = gameMode ? plays[gameMode] : {};
  return { amount, currency };
}

/** Whether the validations speak of the lineup as it is now. */
export const isLineupJudged = ({ betslip, judged }: Pick<Slip, "betslip" | "judged">) =>
  judged?.lineup === nameLineup(betslip);

/** Whether they tell its multipliers. These differ by currency. */
export const areMultipliersKnown = (slip: Slip, { currency }: Pick<Stake, "currency"> = getStake(slip)) =>
  isLineupJudged(slip) && slip.judged?.currency === currency;

/** Whether they speak of it with that stake. */
export const isStakeJudged = (slip: Slip, { amount, currency }: Stake = getStake(slip)) =>
  areMultipliersKnown(slip, { currency }) && toCents(slip.judged?.amount ?? 0) === toCents(amount);

/**
 * What the service says of the lineup in a game mode, without what it promised for something else: no multipliers of
 * another lineup or currency, and no winnings of another amount.
 */
export function getTerms(slip: Slip, gameMode: GameMode, stake = getStake(slip)): EntryValidationResult | undefined {
  const said = slip.validationData[gameMode].betValidation;
  if (!said || isStakeJudged(slip, stake)) return said;
  const hasMultipliers = areMultipliersKnown(slip, stake);
  const withoutPromise = <Row extends { multiplier: number; toWin: number | null }>(row: Row): Row => ({
    ...row,
    multiplier: hasMultipliers ? row.multiplier : 0,
    toWin: null,
  });
  return {
    ...said,
    toWin: null,
    dynamicMultipliers: said.dynamicMultipliers?.map(withoutPromise) ?? null,
    boostedMultipliers: said.boostedMultipliers?.map(withoutPromise) ?? null,
    ...(!hasMultipliers && {
      perfectRegularMultiplier: null,
      perfectBoostedMultiplier: null,
      p2pGuaranteedPrize: null,
    }),
  };
}

/** What the lineup pays in a game mode when every pick is right: the winnings once the service has said them of that stake. */
export function getWinnings(slip: Slip, gameMode: GameMode, stake = getStake(slip)) {
  const { betslip } = slip;
  const terms = getTerms(slip, gameMode, stake);
  const { multipliers, boostedMultiplier } = getDynamicPayout(betslip, terms);
  const dynamic = getWinningPicksAndToWin(multipliers, boostedMultiplier);
  const { toWin, multiplier } =
    gameMode === "DYNAMIC"
      ? { toWin: dynamic.highestToWin, multiplier: dynamic.highestMultiplier }
      : {
          toWin: terms?.toWin ?? 0,
          multiplier: countBoostedPicks(betslip) ? terms?.perfectBoostedMultiplier : terms?.perfectRegularMultiplier,
        };
  return { multiplier, toWin: terms && isStakeJudged(slip, stake) ? toWin : undefined };
}
