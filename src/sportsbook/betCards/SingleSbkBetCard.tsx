import { useMarketName } from "../markets/marketNames";
import { useOptionName } from "../markets/optionNames";
import { useSettledSingleBetSummary, useSharedBetSummaryProps } from "./betSummaries";
import { useGameStatus, useMarketStatus } from "./cardLines";
import { marketNameOf, optionNameOf, type PlacedLeg } from "./placedNames";
import { type PlacedBetCardProps, ResultCard } from "./ResultCard";

function Card({ leg, ...props }: PlacedBetCardProps & { leg: PlacedLeg }) {
  const { bet } = props;
  const subTitle = [useMarketName(marketNameOf(leg)), useMarketStatus(leg.event), useGameStatus(bet)];
  return (
    <ResultCard
      {...props}
      title={useOptionName({ ...optionNameOf(leg), isDisplayFullName: true })}
      subTitle={subTitle.join(" • ")}
      openSummary={useSharedBetSummaryProps(bet)}
      settledSummary={useSettledSingleBetSummary(bet)}
    />
  );
}

/** A placed bet on one option. */
export function SingleSbkBetCard(props: PlacedBetCardProps) {
  const [event] = props.bet.events;
  const selection = event?.selections[0];
  return selection ? <Card {...props} leg={{ event, selection }} /> : null;
}
