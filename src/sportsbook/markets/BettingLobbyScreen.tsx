import { useScrollToTop } from "@react-navigation/native";
import { type ComponentRef, useEffect, useRef } from "react";
import { ScrollView } from "react-native";
import { Box } from "../../design/primitives/Box";
import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { Screen } from "../../design/screen/Screen";
import { LobbyProductSwitchButton } from "../../frame/LobbyProductSwitchButton";
import { fetchAhead } from "../../frame/navigation/fetchAhead";
import { LobbyCarousel } from "../../promotions/LobbyCarousel";
import { BottomFooterRG } from "../../responsible-gaming/FooterRG";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { eventRoute } from "../eventPage/eventRoute";
import { FeaturedEventsSection } from "../events/FeaturedEventsSection";
import { FeaturedLeagueSection } from "../events/FeaturedLeagueSection";
import { useFeaturedLeagues } from "../events/featuredLeagues";
import { FeaturedBetsSection } from "../featuredBets/FeaturedBetsSection";

/** Where the sportsbook begins: the games that it puts first, and the next ones of each featured league. */
export default function BettingLobbyScreen() {
  const featuredLeagues = useFeaturedLeagues();
  const hasFeaturedEvents = useJurisdictionStore(productFlag("sbk_lobby_featured_events_enabled"));
  const hasFeaturedBets = useJurisdictionStore(productFlag("sbk_lobby_featured_bets_enabled"));
  const page = useRef<ComponentRef<typeof ScrollView>>(null);
  useScrollToTop(page);
  useEffect(() => fetchAhead([eventRoute.screen]), []);
  return (
    <Screen>
      <ScrollView ref={page}>
        <MaxWidthWrapper>
          <LobbyProductSwitchButton />
          <LobbyCarousel />
          <Box gap="s28">
            {hasFeaturedEvents ? <FeaturedEventsSection /> : null}
            {hasFeaturedBets ? <FeaturedBetsSection /> : null}
            {featuredLeagues.map((league) => (
              <FeaturedLeagueSection key={league.id} featuredLeague={league} />
            ))}
          </Box>
          <BottomFooterRG />
        </MaxWidthWrapper>
      </ScrollView>
    </Screen>
  );
}
