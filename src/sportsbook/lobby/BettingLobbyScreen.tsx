import { useFocusEffect, useScrollToTop } from "@react-navigation/native";
import { useIsFetching } from "@tanstack/react-query";
import { type ComponentRef, memo, useCallback, useEffect, useRef, useState } from "react";
import { ScrollView } from "react-native";
import { DelayedContent } from "../../design/loading/deferred";
import { Failure } from "../../design/loading/Failure";
import { Waiting } from "../../design/loading/Waiting";
import { Box } from "../../design/primitives/Box";
import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { RefreshControl } from "../../design/screen/RefreshControl";
import { Screen } from "../../design/screen/Screen";
import { useForceRefresh } from "../../design/screen/useForceRefresh";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
import { useRetries } from "../../foundation/effects/useRetries";
import { queryClient } from "../../foundation/rest/queryClient";
import { LobbyProductSwitchButton } from "../../frame/LobbyProductSwitchButton";
import { fetchAhead } from "../../frame/navigation/fetchAhead";
import { LobbyCarousel } from "../../promotions/LobbyCarousel";
import { usePromotions } from "../../promotions/usePromotions";
import { BottomFooterRG } from "../../responsible-gaming/FooterRG";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { eventKeys, featuredBetsKeys, featuredLeagueKeys, leagueKeys } from "../../sports/sportsbook/eventKeys";
import { eventRoute } from "../eventPage/eventRoute";
import { FeaturedEventsSection } from "../events/FeaturedEventsSection";
import { FeaturedLeagueSection } from "../events/FeaturedLeagueSection";
import { useFeaturedLeagues } from "../events/featuredLeagues";
import { FeaturedBetsSection } from "../featuredBets/FeaturedBetsSection";
import { Launchpad } from "./Launchpad";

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

/** All that the lobby reads of the sportsbook. The sections of featured leagues begin with reading the league. */
const families: readonly (readonly unknown[])[] = [
  eventKeys.featured(),
  featuredBetsKeys.all,
  featuredLeagueKeys.all,
  leagueKeys.all,
];
const reads = {
  type: "active",
  predicate: ({ queryKey }: { queryKey: readonly unknown[] }) =>
    families.some((family) => family.every((part, place) => queryKey[place] === part)),
} as const;

/** How the lobby's reads are getting on, and pull to refresh for all of them. What has failed is tried again. */
export function useRefreshLobbyScreen() {
  const { refetch: refetchPromotions } = usePromotions();
  const refresh = useForceRefresh(() =>
    Promise.allSettled([
      refetchPromotions(),
      useJurisdictionStore.getState().actions.refetchAndUpdateSettings(),
      queryClient.refetchQueries(reads),
    ]),
  );

  const [isInitialLoading, setIsInitialLoading] = useState(true);
  const fetching = useIsFetching(reads);
  // biome-ignore lint/correctness/useExhaustiveDependencies: sections that go on reading have begun to when this runs
  useEffect(() => {
    if (!queryClient.isFetching(reads)) setIsInitialLoading(false);
  }, [fetching]);

  const queries = queryClient.getQueryCache().findAll(reads);
  const failed = queries.filter(({ state }) => state.status === "error");
  useRetries(failed.length > 0, () => Promise.allSettled(failed.map((query) => query.fetch())));
  const hasNothing = failed.length > 0 && queries.every(({ state }) => state.data === undefined);
  return { ...refresh, isInitialLoading, hasFailed: hasNothing && !isInitialLoading };
}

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
          {hasFailed ? <Failure retry={onRefresh} isRead /> : null}
          {isInitialLoading ? (
            <DelayedContent>
              <Waiting />
            </DelayedContent>
          ) : (
            // Before, each section that arrives would push it down.
            <BottomFooterRG marginHorizontal="s16" footerMarginTop="s64" />
          )}
        </MaxWidthWrapper>
      </ScrollView>
    </Screen>
  );
}
