import type { BadgeStatus } from "../../design/primitives/StatusBadge";
import { StatusBadge } from "../../design/primitives/StatusBadge";
import { Text } from "../../design/primitives/Text";
import type { PlacedBet } from "../betslip/placedBets";
import { BetCard, type BetCardProps } from "./BetCard";
import type { BetSummaryProps } from "./BetSummarySection";
import { useVoidedBetSummary } from "./betSummaries";
import { useFooter, useOpenBadge } from "./cardLines";
import { ShareButton } from "./ShareButton";

export type PlacedBetCardProps = { bet: PlacedBet; onPress: () => void; onSharePress: () => void };

type Props = PlacedBetCardProps &
  Pick<BetCardProps, "title" | "subTitle" | "progressDots"> & {
    /** What the bet is summed up to while it is open, and once it is settled. */
    openSummary: BetSummaryProps;
    settledSummary: BetSummaryProps;
  };

/** A placed bet's card, as its result wants it. */
export function ResultCard({ bet, openSummary, settledSummary, onSharePress, ...card }: Props) {
  const openBadge = useOpenBadge(bet);
  const voided = { status: "voided", summary: useVoidedBetSummary(bet) } as const;
  const placed = useFooter(bet);
  const won = { status: "won", summary: settledSummary } as const;
  const looks: Record<PlacedBet["result"], { status: BadgeStatus; summary: BetSummaryProps }> = {
    PENDING: { status: openBadge, summary: openSummary },
    WON: won,
    CASHEDOUT: won,
    LOST: { status: "lost", summary: settledSummary },
    CANCELLED: voided,
    PUSHED: voided,
  };
  // The service may know results that this version doesn't.
  const look: (typeof looks)[PlacedBet["result"]] | undefined = looks[bet.result];
  if (!look) return null;
  return (
    <BetCard
      {...card}
      path={`/sbk/bet/${encodeURIComponent(bet.id)}`}
      badge={<StatusBadge status={look.status} />}
      summary={look.summary}
      footer={
        <>
          <Text variant="labelMedium" color="gray3">
            {placed}
          </Text>
          <ShareButton onPress={onSharePress} />
        </>
      }
    />
  );
}
