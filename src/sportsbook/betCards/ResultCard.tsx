import type { PlacedBet } from "../betslip/placedBets";
import { BetCard, type BetCardProps } from "./BetCard";
import type { BetSummaryProps } from "./BetSummarySection";
import { useVoidedBetSummary } from "./betSummaries";
import { useFooter, useOpenBadge, voidedBetCardProps } from "./cardLines";

export type PlacedBetCardProps = { bet: PlacedBet } & Pick<BetCardProps, "onPress" | "onSharePress">;

type Props = PlacedBetCardProps &
  Pick<BetCardProps, "title" | "subTitle" | "progressDots"> & {
    /** What the bet is summed up to while it is open, and once it is settled. */
    openSummary: BetSummaryProps;
    settledSummary: BetSummaryProps;
  };

/** A placed bet's card, as its result wants it. */
export function ResultCard({ bet, openSummary, settledSummary, ...card }: Props) {
  const openBadge = useOpenBadge(bet);
  const voided = { ...voidedBetCardProps, status: "voided", summary: useVoidedBetSummary(bet) } as const;
  const footer = useFooter(bet);
  const won = { status: "won", summary: settledSummary } as const;
  const looks: Record<PlacedBet["result"], Pick<BetCardProps, "status" | "summary">> = {
    PENDING: { status: openBadge, summary: openSummary },
    WON: won,
    CASHEDOUT: won,
    LOST: { status: "lost", summary: settledSummary },
    CANCELLED: voided,
    PUSHED: voided,
  };
  // The service may know results that this version doesn't.
  const look: (typeof looks)[PlacedBet["result"]] | undefined = looks[bet.result];
  return look ? <BetCard {...card} {...look} footer={footer} /> : null;
}
