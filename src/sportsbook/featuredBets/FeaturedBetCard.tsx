import { memo } from "react";
import { Box, Row } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import { AddBetButton } from "./card/AddBetButton";
import { deriveHeaderInfoFromBet } from "./card/cardHeader";
import { FeaturedBetCardEvent } from "./card/FeaturedBetCardEvent";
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
