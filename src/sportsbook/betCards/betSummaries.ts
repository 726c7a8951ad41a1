import type { ColorName } from "../../design/tokens/designSystem";
import { toTitleCase } from "../../foundation/formatting/toTitleCase";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../foundation/texts/texts";
import { roundToTwoDecimals } from "../betslip/calculations";
import type { PlacedBet } from "../betslip/placedBets";
import type { BetSummaryProps } from "./BetSummarySection";

type Odds = Pick<PlacedBet, "is_kivo_bucks" | "requested_odds" | "current_odds">;

/** The odds as they hold now, and those of the placement where they were others. */
export function getMultiplier({ is_kivo_bucks, requested_odds, current_odds }: Odds) {
  // Free money isn't paid back, and only the current odds take that into account.
  const requested = is_kivo_bucks ? roundToTwoDecimals(requested_odds - 1) : requested_odds;
  const isSame = is_kivo_bucks ? requested === roundToTwoDecimals(current_odds) : requested === current_odds;
  return { multiplier: current_odds, strikeThroughMultiplier: isSame ? 0 : requested };
}

type Request = { bet: PlacedBet; betSummarySectionProps?: Partial<BetSummaryProps> };

/** What the summaries of all bets have in common, with what is different in one of them laid over it. */
export function useSharedBetSummaryProps({ bet, betSummarySectionProps }: Request): BetSummaryProps {
  const { t } = useTranslation("bets");
  return {
    header1Text: bet.is_kivo_bucks ? t("wallet:kivo_bucks") : t("wager"),
    header2Text: t("multiplier"),
    header3Text: t("to_pay"),
    stake: bet.stake,
    multiplier: bet.is_kivo_bucks ? bet.current_odds : bet.requested_odds,
    isKivoBucks: bet.is_kivo_bucks,
    betSummarySeparatorColour: "gray7",
    ...betSummarySectionProps,
  };
}

const getSettledTextColor = ({ result }: Pick<PlacedBet, "result">): Partial<BetSummaryProps> =>
  result === "WON" ? { header3TextColor: "green", body3TextColor: "green" } : {};

/** Of an open bet with several legs. */
export const useOpenMultiBetSummary = (bet: PlacedBet) =>
  useSharedBetSummaryProps({
    bet,
    betSummarySectionProps: { ...getMultiplier(bet), body3Text: toLocaleCurrency(bet.potential_payout) },
  });

export function useSettledSingleBetSummary(bet: PlacedBet) {
  const { t } = useTranslation("bets");
  return useSharedBetSummaryProps({
    bet,
    betSummarySectionProps: {
      ...getSettledTextColor(bet),
      header3Text: t("paid"),
      body3Text: toLocaleCurrency(bet.amount_won),
    },
  });
}

/** Of a settled bet with several legs. */
export const useSettledMultiBetSummary = (bet: PlacedBet) => ({
  ...useSettledSingleBetSummary(bet),
  ...getMultiplier(bet),
});

export function useVoidedBetSummary(bet: PlacedBet, header1TextColor: ColorName = "gray3") {
  const { t } = useTranslation("bets");
  return useSharedBetSummaryProps({
    bet,
    betSummarySectionProps: {
      header1TextColor,
      header2TextColor: header1TextColor,
      body1TextColor: header1TextColor,
      body1TextDecorationLine: "line-through",
      multiplier: undefined,
      strikeThroughMultiplier: bet.requested_odds,
      strikeThroughMultiplierColor: header1TextColor,
      header3Text: undefined,
      body3Text: toTitleCase(t("voided")),
      body3TextColor: header1TextColor,
    },
  });
}
