import { Accordion } from "../../design/disclosure/Accordion";
import { useIsOpen } from "../../design/disclosure/rowMemory";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { MarketLayouts } from "../events/MarketLayouts";
import { AnimatedMicroMarketDescription } from "../markets/AnimatedMicroMarketDescription";
import { useMarketName } from "../markets/marketNames";
import type { SbkMarket } from "../markets/records";
import { MarketEducationalTouchpoint } from "./explanations/MarketEducationalTouchpoint";

type Props = {
  event: SbkEvent;
  /** All of one type. */
  markets: [SbkMarket, ...SbkMarket[]];
  layout: string;
  /** Until the user opens or closes it. */
  isExpanded: boolean;
  /** False leaves the place of the moment that it is about empty. */
  showDescription?: boolean;
  testID?: string;
};

/** A market under its name, which opens and closes it. A closed one builds no buttons. */
export function MarketSection({ event, markets, layout, isExpanded, showDescription, testID }: Props) {
  const [{ market_type: marketType, description }] = markets;
  const [isOpen, setIsOpen] = useIsOpen("market", isExpanded);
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
