import { Box } from "../../../design/primitives/Box";
import { BetListIcon, BetListItem } from "../../betCards/BetListItem";
import { EventMatchupHeader } from "../../betCards/EventMatchupHeader";
import type { LegPlace } from "../../betCards/legPlace";
import { marketNameOf, optionNameOf, type PlacedLeg } from "../../betCards/placedNames";
import type { PlacedBetEvent } from "../../betslip/placedBets";
import { useMarketName } from "../../markets/marketNames";
import { useOptionName } from "../../markets/optionNames";

function FeaturedBetCardSelection({ event, selection, ...place }: PlacedLeg & LegPlace) {
  const leg = { event, selection };
  return (
    <BetListItem
      {...place}
      optionName={useOptionName(optionNameOf(leg))}
      marketName={useMarketName({ ...marketNameOf(leg), appendTeamName: selection.market.is_micro_market })}
      icon={<BetListIcon odds={selection.odds} />}
    />
  );
}

/** An event with what the bet has in it. */
export const FeaturedBetCardEvent = ({ event, isLastEvent }: { event: PlacedBetEvent; isLastEvent: boolean }) => (
  <Box>
    <EventMatchupHeader event={event} />
    {event.selections.map((selection, index) => (
      <FeaturedBetCardSelection
        key={selection.option.id}
        event={event}
        selection={selection}
        isFirstLeg={index === 0}
        isLastLeg={index === event.selections.length - 1}
        isLastEvent={isLastEvent}
      />
    ))}
  </Box>
);
