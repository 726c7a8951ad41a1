import { useTranslation } from "../../foundation/texts/texts";
import { getProgressDots } from "../../sports/scoreboard/progressDots";
import { useOpenMultiBetSummary, useSettledMultiBetSummary } from "./betSummaries";
import { useSubTitle } from "./cardLines";
import { type PlacedBetCardProps, ResultCard } from "./ResultCard";

/** A placed combination of several events. */
export function ComboSbkBetCard(props: PlacedBetCardProps) {
  const { t } = useTranslation("bets");
  const { bet } = props;
  return (
    <ResultCard
      {...props}
      title={t("combo_bet_name", { count: bet.selection_count })}
      subTitle={useSubTitle(bet.events)}
      progressDots={getProgressDots(bet)}
      openSummary={useOpenMultiBetSummary(bet)}
      settledSummary={useSettledMultiBetSummary(bet)}
    />
  );
}
