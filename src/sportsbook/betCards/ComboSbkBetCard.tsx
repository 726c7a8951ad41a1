import type { ComponentType } from "react";
import { useTranslation } from "../../foundation/texts/texts";
import { getProgressDots } from "../../sports/scoreboard/progressDots";
import type { PlacedBet } from "../betslip/placedBets";
import { BetCard, type BetCardProps } from "./BetCard";
import { useOpenMultiBetSummary, useSettledMultiBetSummary, useVoidedBetSummary } from "./betSummaries";
import { useFooter, useOpenBadge, useSubTitle, voidedBetCardProps } from "./cardLines";

type Props = { bet: PlacedBet; onSharePress?: () => void };
type CardProps = { bet: PlacedBet; lines: Omit<BetCardProps, "summary"> };

const Open = ({ bet, lines }: CardProps) => (
  <BetCard {...lines} status={useOpenBadge(bet)} summary={useOpenMultiBetSummary(bet)} />
);
const Won = ({ bet, lines }: CardProps) => <BetCard {...lines} status="won" summary={useSettledMultiBetSummary(bet)} />;
const Lost = ({ bet, lines }: CardProps) => (
  <BetCard {...lines} status="lost" summary={useSettledMultiBetSummary(bet)} />
);
const Voided = ({ bet, lines }: CardProps) => (
  <BetCard {...lines} {...voidedBetCardProps} status="voided" summary={useVoidedBetSummary(bet)} />
);

const cards: Record<PlacedBet["result"], ComponentType<CardProps>> = {
  PENDING: Open,
  WON: Won,
  CASHEDOUT: Won,
  LOST: Lost,
  CANCELLED: Voided,
  PUSHED: Voided,
};

/** A placed combination of several events. */
export function ComboSbkBetCard({ bet, onSharePress }: Props) {
  const { t } = useTranslation("bets");
  const lines = {
    title: t("combo_bet_name", { count: bet.selection_count }),
    subTitle: useSubTitle(bet.events),
    footer: useFooter(bet),
    progressDots: getProgressDots(bet),
    onSharePress,
  };
  // The service may know results that this version doesn't.
  const Card: ComponentType<CardProps> | undefined = cards[bet.result];
  return Card ? <Card bet={bet} lines={lines} /> : null;
}
