import { memo } from "react";
import { Box, Row } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import { BetListIcon, BetListItem } from "../betCards/BetListItem";
import { EventMatchupHeader } from "../betCards/EventMatchupHeader";
import type { LegPlace } from "../betCards/legPlace";
import { marketNameOf, optionNameOf, type PlacedLeg } from "../betCards/placedNames";
import type { PlacedBetEvent } from "../betslip/placedBets";
import { useMarketName } from "../markets/marketNames";
import { useOptionName } from "../markets/optionNames";
import { AddBetButton } from "./card/AddBetButton";
import { deriveHeaderInfoFromBet } from "./card/cardHeader";
import { FeaturedBetCardHeader } from "./card/FeaturedBetCardHeader";
import type { FeaturedBet } from "./featuredBets";

function FeaturedBetCardFooter({ sponsorImage }: { sponsorImage: string }) {
  const { t } = useTranslation("bets");
  return (
    <Row marginTop="s8" alignItems="center" justifyContent="center" gap="s6">
      <Text fontSize={13} lineHeight={16} fontWeight="400">
        {t("presented_by")}
      </Text>
      <Picture source={sponsorImage} width={70} height={24} />
    </Row>
  );
}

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

/** A ready-made bet with its legs, and a button that puts all of them on the slip. */
export const FeaturedBetCard = memo(function FeaturedBetCard({ featuredBet }: { featuredBet: FeaturedBet }) {
  const { events, pre_built_details: details } = featuredBet;
  const header = deriveHeaderInfoFromBet(featuredBet);
  return (
    <Box borderRadius="r16" borderWidth={1} borderColor="gray6" padding="s16" paddingBottom="s8">
      <FeaturedBetCardHeader cardHeader={header} />
      <Box marginTop="s20">
        {events.map((event, index) => (
          <FeaturedBetCardEvent key={event.id} event={event} isLastEvent={index === events.length - 1} />
        ))}
      </Box>
      <AddBetButton featuredBet={featuredBet} title={header.title} testID="testID" />
      {details.prebuilt_bet_type !== "STANDARD" && details.sponsor_image ? (
        <FeaturedBetCardFooter sponsorImage={details.sponsor_image} />
      ) : null}
    </Box>
  );
});
