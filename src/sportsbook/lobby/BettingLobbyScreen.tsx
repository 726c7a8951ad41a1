import { useFocusEffect, useScrollToTop } from "@react-navigation/native";
import { type ComponentRef, memo, useCallback, useEffect, useRef } from "react";
import { ScrollView } from "react-native";
import { Failure } from "../../design/loading/Failure";
import { Late } from "../../design/loading/Late";
import { Waiting } from "../../design/loading/Waiting";
import { Box } from "../../design/primitives/Box";
import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { RefreshControl } from "../../design/screen/RefreshControl";
import { Screen } from "../../design/screen/Screen";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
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
import { Launchpad } from "./Launchpad";
import { useRefreshLobbyScreen } from "./refreshLobby";

/** What there is to bet on. Each section appears when it is here. */
const Sections = memo(function Sections() {
  const featuredLeagues = useFeaturedLeagues();
  const hasFeaturedEvents = useJurisdictionStore(productFlag("sbk_lobby_featured_events_enabled"));
  const hasFeaturedBets = useJurisdictionStore(productFlag("sbk_lobby_featured_bets_enabled"));
  return (
    <Box gap="s28">
      {hasFeaturedEvents ? <FeaturedEventsSection /> : null}
      {hasFeaturedBets ? <FeaturedBetsSection /> : null}
      {featuredLeagues.map((league) => (
        <FeaturedLeagueSection key={league.id} featuredLeague={league} />
      ))}
    </Box>
  );
});

/** Where the sportsbook begins: the ways to its leagues, and the games and bets that it puts first. */
export default function BettingLobbyScreen() {
  const page = useRef<ComponentRef<typeof ScrollView>>(null);
  useScrollToTop(page);
  useFocusEffect(useCallback(() => void GASbkEvents.viewLobby(), []));
  const { forceRefreshing, onRefresh, isInitialLoading, hasFailed } = useRefreshLobbyScreen();
  useEffect(() => {
    if (!isInitialLoading) fetchAhead([eventRoute.screen]);
  }, [isInitialLoading]);
  return (
    <Screen>
      <ScrollView ref={page} refreshControl={<RefreshControl refreshing={forceRefreshing} onRefresh={onRefresh} />}>
        <MaxWidthWrapper>
          <LobbyProductSwitchButton />
          <Launchpad />
          <LobbyCarousel />
          <Sections />
          {isInitialLoading ? (
            <Late>
              <Waiting />
            </Late>
          ) : null}
          {hasFailed ? <Failure retry={onRefresh} /> : null}
          <BottomFooterRG marginHorizontal="s16" footerMarginTop="s64" />
        </MaxWidthWrapper>
      </ScrollView>
    </Screen>
  );
}
