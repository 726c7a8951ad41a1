import { Box } from "../../../design/primitives/Box";
import type { SbkEvent } from "../../../sports/sportsbook/events";
import type { SbkMarket } from "../../markets/records";
import { OptionButton } from "../../options/OptionButton";
import { useMarketLineSelection } from "../../options/useMarketLineSelection";
import { ViewMoreButton } from "./ViewMoreButton";

type Props = { event: SbkEvent; markets: SbkMarket[]; testID: string };

/** One line of a market, an option a row. */
export function StackedStandardMarket({ event, markets, testID }: Props) {
  const { selectedMarket, hasAlternateMarkets, showAlternateMarkets } = useMarketLineSelection({
    eventId: event.id,
    markets,
  });
  if (!selectedMarket) return null;
  return (
    <Box>
      <Box gap="s8">
        {selectedMarket.options.map((option) => (
          <OptionButton key={option.id} option={option} market={selectedMarket} event={event} testID={testID} />
        ))}
      </Box>
      {hasAlternateMarkets ? (
        <ViewMoreButton onPress={showAlternateMarkets} testID={`viewMoreButton-${testID}`} />
      ) : null}
    </Box>
  );
}
