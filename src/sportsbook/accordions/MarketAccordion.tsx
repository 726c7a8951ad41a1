import { memo } from "react";
import { Accordion } from "../../design/disclosure/Accordion";
import { useRememberedOpen } from "../../design/disclosure/rowMemory";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { MarketLayouts } from "../events/MarketLayouts";
import { AnimatedMicroMarketDescription } from "../markets/AnimatedMicroMarketDescription";
import { usePublishedMarkets } from "../markets/marketSelectors";
import { useMarketName } from "../markets/names";
import type { SbkMarket, SbkMarketGroup } from "../markets/records";
import { MarketEducationalTouchpoint } from "./MarketEducationalTouchpoint";

type SectionProps = {
  event: SbkEvent;
  /** Markets of one type. */
  markets: [SbkMarket, ...SbkMarket[]];
  layout: string;
  /** Whether the market is expanded at first. */
  isExpanded: boolean;
  /** If false, the description of the current play or pitch is replaced by an empty space. */
  showDescription?: boolean;
  testID?: string;
};

/** A market that opens and closes. A closed one renders no odds. */
export function MarketSection({ event, markets, layout, isExpanded, showDescription, testID }: SectionProps) {
  const [{ market_type: marketType, description }] = markets;
  const [isOpen, setIsOpen] = useRememberedOpen("market", isExpanded);
  const name = useMarketName({ sportName: event.sport.name, event, marketType, fallback: description });
  return (
    <Accordion
      aria-label={name}
      isExpandedExplicit={isOpen}
      setIsExpandedExplicit={setIsOpen}
      header={
        <Row alignItems="center" gap="s8" marginRight="s8">
          <Box flex={1} gap="s4">
            <Text variant="titleMedium" role="heading">
              {name}
            </Text>
            <AnimatedMicroMarketDescription event={event} marketType={marketType} showDescription={showDescription} />
          </Box>
          {isOpen ? <MarketEducationalTouchpoint marketType={marketType} event={event} /> : null}
        </Row>
      }
      content={
        <Box flex={1}>
          <MarketLayouts event={event} markets={markets} layout={layout} testID={testID} />
        </Box>
      }
    />
  );
}

const noMarkets: SbkMarket[] = [];

type AccordionProps = {
  /** A group of markets of one type. Despite its name, this isn't a category, which has many such groups. */
  marketCategory: SbkMarketGroup;
  event: SbkEvent;
  isExpanded: boolean;
  testID?: string;
};

/** A `MarketSection` for the offered markets of one type. Renders nothing if there are none. */
export const MarketAccordion = memo(function MarketAccordion({ marketCategory, ...section }: AccordionProps) {
  const [first, ...others] = usePublishedMarkets(marketCategory.markets ?? noMarkets);
  return first ? <MarketSection {...section} markets={[first, ...others]} layout={marketCategory.layout} /> : null;
});
