import type { ComponentRef, Ref } from "react";
import type { View } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { Separator } from "../../design/screen/LineSeparator";
import { Product } from "../../foundation/product";
import { ShareCard } from "../../frame/ShareCard";
import { useEventStatus } from "../../sports/live/selectors";
import { getLogoColors } from "../../sports/logos/getLogoColors";
import { ProgressDots } from "../betCards/BetCard";
import { getTeamLogos, MatchupHeader } from "../betCards/MatchupHeader";
import { getProgressDots } from "../betCards/progressDots";
import { BetDetailSummary } from "../betDetails/BetDetailSummary";
import { BetSelectionList } from "../betDetails/BetSelectionList";
import type { PlacedBet, PlacedBetEvent } from "../betslip/placedBets";
import { useFormatEventHeader } from "../eventHeader/EventStatus";

type ItemProps = { event: PlacedBetEvent; isLastEvent: boolean; isCashedOut: boolean };

const ShareBetItem = ({ event, ...listProps }: ItemProps) => (
  <>
    <MatchupHeader
      {...getTeamLogos(event, getLogoColors(event))}
      isHeaderDisabled={false}
      isLive={(useEventStatus(event.id) ?? event.status) === "LIVE"}
      eventHeader={useFormatEventHeader(event)}
    />
    <BetSelectionList {...listProps} event={event} variant="s" />
  </>
);

/** The picture of a bet that the user shares. */
export function BetShareCard({ ref, bet }: { ref: Ref<ComponentRef<typeof View>>; bet: PlacedBet }) {
  const dots = getProgressDots(bet);
  return (
    <ShareCard ref={ref} product={Product.Sportsbook}>
      <Box paddingHorizontal="s16" gap="s12">
        <Separator light />
        <BetDetailSummary bet={bet} betSummarySeparatorColour="white" betSummarySeparatorOpacity={0.1} />
        <Row alignItems="center" gap={dots.length ? "s8" : "s0"}>
          <Separator light flex={1} />
          {dots.length ? <ProgressDots dots={dots} /> : null}
          <Separator light flex={1} />
        </Row>
      </Box>
      <Box paddingVertical="s20" paddingHorizontal="s16">
        {bet.events.map((event, index) => (
          <ShareBetItem
            // The same event may be listed twice, but no selection is.
            key={event.selections[0]?.id ?? event.id}
            event={event}
            isLastEvent={index === bet.events.length - 1}
            isCashedOut={bet.has_been_cashed_out}
          />
        ))}
      </Box>
    </ShareCard>
  );
}
