import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../foundation/texts/texts";
import { type BetSummaryProps, BetSummarySection } from "../betCards/BetSummarySection";
import { getMultiplier, useSharedBetSummaryProps, useVoidedBetSummary } from "../betCards/betSummaries";
import type { PlacedBet } from "../betslip/placedBets";

type Props = { bet: PlacedBet; betSummarySectionProps?: Partial<BetSummaryProps> };

const settledResults: PlacedBet["result"][] = ["WON", "LOST", "CASHEDOUT"];

/** What a bet has cost and pays, in large figures. */
export function BetDetailSummary({ bet, betSummarySectionProps }: Props) {
  const { t } = useTranslation("bets");
  const large = { bodyTextVariant: "titleMedium", ...betSummarySectionProps } as const;
  const shared = useSharedBetSummaryProps({ bet, betSummarySectionProps: large });
  const voided = useVoidedBetSummary(bet, "gray4");
  if (bet.result === "CANCELLED" || bet.result === "PUSHED") return <BetSummarySection {...voided} {...large} />;

  const isSettled = settledResults.includes(bet.result);
  const color = bet.amount_won > 0 ? "green" : "gray2";
  return (
    <BetSummarySection
      {...shared}
      {...(bet.bet_type !== "SINGLE" && getMultiplier(bet))}
      {...(isSettled
        ? {
            header3Text: t("paid"),
            body3Text: toLocaleCurrency(bet.amount_won),
            header3TextColor: color,
            body3TextColor: color,
          }
        : { body3Text: toLocaleCurrency(bet.potential_payout) })}
    />
  );
}
