import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { useWindowDimensions } from "react-native";
import { ChipButton } from "../../design/inputs/ChipButton";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { SCREEN_NAV_BAR_HEIGHT } from "../../design/screen/ScreenNavBar";
import { StickyHeader, StickyTopTabBar } from "../../design/tabs/StickyHeader";
import { StickyTabsProvider } from "../../design/tabs/StickyTabsProvider";
import { createTopTabs, SCROLLABLE_TOP_TAB_BAR_CONFIG } from "../../design/tabs/topTabs";
import { useStickyTabsAnimation } from "../../design/tabs/useStickyTabs";
import { designSystem } from "../../design/tokens/designSystem";
import { GameProviders, gamesQuery, leagues } from "../../sports/gallery/GameProviders";
import { type SbkEvent, useEvent } from "../../sports/sportsbook/events";
import { MarketCategoryContent } from "../eventPage/EventTabs";

const GALLERY_PADDING = 16;
const CHIPS_HEIGHT = 56;
const HEADER_HEIGHT = 96;

const Tab = createTopTabs<Record<string, undefined>>();

function Categories({ event }: { event: SbkEvent }) {
  const { tabListeners } = useStickyTabsAnimation();
  return (
    <>
      <StickyHeader style={{ height: HEADER_HEIGHT }}>
        <Text variant="headlineMedium" padding="s16">
          {`${event.away_team.alias} @ ${event.home_team.alias}`}
        </Text>
      </StickyHeader>
      <Tab.Navigator
        screenOptions={{
          ...SCROLLABLE_TOP_TAB_BAR_CONFIG,
          sceneStyle: { backgroundColor: designSystem.colors.gray8 },
          lazy: true,
        }}
        screenListeners={tabListeners}
        tabBar={(props) =>
          event.market_categories.length > 1 ? <StickyTopTabBar {...props} top={HEADER_HEIGHT} /> : null
        }
      >
        {event.market_categories.map(({ id, type }) => (
          <Tab.Screen key={id} name={type}>
            {() => (
              <MarketCategoryContent event={event} marketCategoryId={id} marketCategoryType={type} tabKey={type} />
            )}
          </Tab.Screen>
        ))}
      </Tab.Navigator>
    </>
  );
}

function Event({ id }: { id: string }) {
  const { data: event } = useEvent(id);
  if (!event?.market_categories.length) return null;
  return (
    <StickyTabsProvider headerHeight={HEADER_HEIGHT}>
      <Categories event={event} />
    </StickyTabsProvider>
  );
}

function Games() {
  const [league, setLeague] = useState(leagues[0]);
  const { data: games = [] } = useQuery(gamesQuery(league?.leagueId ?? ""));
  const [chosenId, setChosenId] = useState("");
  const game = games.find(({ id }) => id === chosenId) ?? games[0];
  return (
    <>
      <Row gap="s8" padding="s8" height={CHIPS_HEIGHT} overflow="scroll">
        {leagues.map((each) => (
          <ChipButton key={each.name} label={each.name} active={each === league} onPress={() => setLeague(each)} />
        ))}
        {games.map(({ id, status, away_team, home_team }) => (
          <ChipButton
            key={id}
            label={`${away_team.short_code} @ ${home_team.short_code}${status === "LIVE" ? " (live)" : ""}`}
            active={id === game?.id}
            onPress={() => setChosenId(id)}
          />
        ))}
      </Row>
      <Box flex={1} overflow="hidden">
        {game ? <Event key={game.id} id={game.id} /> : null}
      </Box>
    </>
  );
}

/** The tabs of an event's page, for a game that the developer chooses. */
export default function EventMarketsSection() {
  const { height } = useWindowDimensions();
  return (
    <GameProviders>
      <Box
        height={height - SCREEN_NAV_BAR_HEIGHT - 2 * GALLERY_PADDING}
        overflow="hidden"
        style={{ marginHorizontal: -GALLERY_PADDING }}
      >
        <Games />
      </Box>
    </GameProviders>
  );
}
