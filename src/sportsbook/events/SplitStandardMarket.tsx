import { useIsOpen } from "../../design/disclosure/rowMemory";
import { Box } from "../../design/primitives/Box";
import type { SbkEvent } from "../../sports/sportsbook/events";
import type { SbkMarket } from "../markets/records";
import { OptionGridLayout } from "../options/OptionGridLayout";
import { useMarketLineSelection } from "../options/useMarketLineSelection";
import { ViewMoreButton } from "./layouts/ViewMoreButton";

type Props = { event: SbkEvent; markets: SbkMarket[]; columns?: number; testID?: string };

/** One line of a market as a grid of buttons, with ways to its other lines and options. */
export function SplitStandardMarket({ event, markets, columns = 2, testID }: Props) {
  const [showAdditionalOptions, setShowAdditionalOptions] = useIsOpen("all options");
  const line = useMarketLineSelection({ eventId: event.id, markets });
  return (
    <Box>
      <OptionGridLayout
        event={event}
        market={line.selectedMarket}
        columns={columns}
        showAdditionalOptions={showAdditionalOptions}
        testID={testID}
      />
      {line.hasAlternateMarkets ? <ViewMoreButton onPress={line.showAlternateMarkets} /> : null}
      {line.hasAdditionalOptions ? <ViewMoreButton onPress={() => setShowAdditionalOptions(true)} /> : null}
    </Box>
  );
}
