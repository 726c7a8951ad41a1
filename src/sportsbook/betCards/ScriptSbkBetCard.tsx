import { useTranslation } from "../../foundation/texts/texts";
import { getProgressDots } from "../../sports/scoreboard/progressDots";
import type { PlacedBetEvent } from "../betslip/placedBets";
import { useOpenMultiBetSummary, useSettledMultiBetSummary } from "./betSummaries";
import { useGameStatus, useMarketStatus } from "./cardLines";
import { type PlacedBetCardProps, ResultCard } from "./ResultCard";

function Card({ event, ...props }: PlacedBetCardProps & { event: PlacedBetEvent }) {
  const { t } = useTranslation("bets");
  const { bet } = props;
  return (
    <ResultCard
      {...props}
      title={t("script_bet_name", { count: bet.selection_count })}
      subTitle={[useMarketStatus(event), useGameStatus(bet)].join(" • ")}
      progressDots={getProgressDots(bet)}
      openSummary={useOpenMultiBetSummary(bet)}
      settledSummary={useSettledMultiBetSummary(bet)}
    />
  );
}

/** A placed combination within one event. */
export function ScriptSbkBetCard(props: PlacedBetCardProps) {
  const [event] = props.bet.events;
  return event ? <Card {...props} event={event} /> : null;
}
