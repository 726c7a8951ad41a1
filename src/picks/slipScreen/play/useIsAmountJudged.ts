import type { GameMode } from "../../../foundation/graphql/enumerations";
import { useBetslipStore } from "../../slip/betslipStore";
import { getSlipQuestion } from "../../slip/validatePicks";

/** Whether a game mode's winnings are for the amount that the slip has now: all modes are judged with that one. */
export const useIsAmountJudged = (gameMode: GameMode) =>
  useBetslipStore(({ validationData }) => {
    const { amount, currency } = getSlipQuestion();
    const judged = validationData[gameMode].betValidation;
    return (judged?.amount ?? amount) === amount && (!amount || (judged?.currency ?? currency) === currency);
  });
