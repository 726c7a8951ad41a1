import type { ColorName } from "../../design/tokens/designSystem";
import { toTitleCase } from "../../foundation/formatting/formatting";
import { formatAmount } from "../../foundation/money/money";
import { useTranslation } from "../../foundation/texts/texts";
import { roundToTwoDecimals } from "../betslip/calculations";
import type { PlacedBet } from "../betslip/placedBets";
import type { BetSummaryProps } from "./BetSummarySection";

type Odds = Pick<PlacedBet, "is_kivo_bucks" | "requested_odds" | "current_odds">;

/** Returns the current odds, and the odds at placement if they were different. */
export function getMultiplier({ is_kivo_bucks, requested_odds, current_odds }: Odds) {
  if (requested_odds === undefined || current_odds === undefined)
    return { multiplier: current_odds, strikeThroughMultiplier: 0 };
  // The stake of a Kivo Bucks bet isn't paid back. `current_odds` takes that into account, `requested_odds` doesn't.
  const oddsAtPlacement = is_kivo_bucks ? roundToTwoDecimals(requested_odds - 1) : requested_odds;
  const comparableOdds = is_kivo_bucks ? roundToTwoDecimals(current_odds) : current_odds;
  return {
    multiplier: current_odds,
    strikeThroughMultiplier: comparableOdds === oddsAtPlacement ? 0 : oddsAtPlacement,
  };
}

export function useSharedBetSummaryProps(bet: PlacedBet): BetSummaryProps {
  const { t } = useTranslation("bets");
  return {
    stake: bet.stake,
    isKivoBucks: bet.is_kivo_bucks,
    multiplier: bet.is_kivo_bucks ? bet.current_odds : bet.requested_odds,
    payout: { title: t("to_pay"), text: formatAmount(bet.potential_payout) },
  };
}

export const useOpenMultiBetSummary = (bet: PlacedBet) => ({ ...useSharedBetSummaryProps(bet), ...getMultiplier(bet) });

export function useSettledSingleBetSummary(bet: PlacedBet): BetSummaryProps {
  const { t } = useTranslation("bets");
  const color = bet.result === "WON" ? "green" : undefined;
  const payout = { title: t("paid"), text: formatAmount(bet.amount_won), color } as const;
  return { ...useSharedBetSummaryProps(bet), payout };
}

export const useSettledMultiBetSummary = (bet: PlacedBet) => ({
  ...useSettledSingleBetSummary(bet),
  ...getMultiplier(bet),
});

export function useVoidedBetSummary(bet: PlacedBet, voidedColor: ColorName = "gray3"): BetSummaryProps {
  const { t } = useTranslation("bets");
  return {
    ...useSharedBetSummaryProps(bet),
    multiplier: undefined,
    strikeThroughMultiplier: bet.requested_odds,
    payout: { text: toTitleCase(t("voided")) },
    voidedColor,
  };
}
