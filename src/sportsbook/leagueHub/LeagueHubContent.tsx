import { useIsFocused } from "@react-navigation/native";
import { useLayoutEffect, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { useMovingRows } from "../../design/primitives/useSeenPress";
import { webMaxWidthStyle } from "../../design/screen/MaxWidthWrapper";
import { StickyHeader, StickyTopTabBar } from "../../design/tabs/StickyHeader";
import { useStickyTabs } from "../../design/tabs/useStickyTabs";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import { MarketList } from "../accordions/MarketList";
import { MarketsUnavailable } from "../accordions/MarketsUnavailable";
import { MarketListTabs } from "../eventPage/MarketListTabs";
import { describeMarketTabs } from "../eventPage/marketTabs";
import { EventsTray } from "../events/EventsTray";
import { FeaturedBetCard } from "../featuredBets/FeaturedBetCard";
import { useFeaturedBets, useFollowFeaturedBets } from "../featuredBets/featuredBets";
import { usePrefetchEventLeagueMarketCategories } from "../markets/catalogue";
import { LeagueMarketCategoryContent } from "./LeagueMarketCategoryContent";
import type { LeagueTab } from "./leagueTab";

export const GAME_SECTION_HEIGHT = 130;
const TITLE_HEIGHT = 40;

const FEATURED = "featured";

type Props = Pick<LeagueTab, "league" | "events" | "readPage"> & {
  /** Whether there are ready-made bets, which come first. */
  hasFeaturedBets: boolean;
};

function useLeagueTabs({ league, hasFeaturedBets }: Pick<Props, "league" | "hasFeaturedBets">) {
  const { t } = useTranslation("market_categories");
  return useMemo(() => {
    const categories = describeMarketTabs(league);
    const featured = { id: FEATURED, type: FEATURED, key: FEATURED, title: t(FEATURED) };
    return hasFeaturedBets ? [featured, ...categories] : categories;
  }, [league, hasFeaturedBets, t]);
}

/** The tab with a league's ready-made bets. */
export function FeaturedBetsContent({ league, events: _, ...list }: LeagueTab) {
  const category = useFeaturedBets({ leagueId: league.id }, useIsFocused());
  useFollowFeaturedBets(category.data);
  return (
    <MarketList
      {...list}
      category={category}
      items={category.data}
      idOf={({ id }) => id}
      renderItem={(bet) => (
        <Box paddingTop="s16">
          <FeaturedBetCard featuredBet={bet} />
        </Box>
      )}
    />
  );
}

/** The games of a league over all that can be bet on in them, with a tab for each category. */
export function LeagueHubContent({ league, events, readPage, hasFeaturedBets }: Props) {
  const { t } = useTranslation("league_hub_sbk");
  const tabs = useLeagueTabs({ league, hasFeaturedBets });
  const [first, second] = tabs;
  const isTabBarVisible = !!second;
  // A single category has no row of tabs, so its name stands in the header.
  const title = isTabBarVisible ? undefined : first?.title;
  const gameSectionHeight = GAME_SECTION_HEIGHT + (title ? TITLE_HEIGHT : 0);

  const { updateHeaderHeight, headerHeight } = useStickyTabs();
  useLayoutEffect(() => updateHeaderHeight(gameSectionHeight), [updateHeaderHeight, gameSectionHeight]);
  useMovingRows(gameSectionHeight);
  const prefetch = usePrefetchEventLeagueMarketCategories();
  return (
    <>
      <StickyHeader style={[styles.header, { height: gameSectionHeight }]}>
        <View style={styles.content}>
          <View style={styles.games}>
            <EventsTray events={events} />
          </View>
          {title ? (
            <Text variant="headlineSmall" role="heading" numberOfLines={1} marginHorizontal="s16">
              {title}
            </Text>
          ) : null}
        </View>
      </StickyHeader>
      {first ? (
        <MarketListTabs
          tabs={tabs}
          routeName="MarketCategories"
          readAhead={({ id }) => prefetch(league.id, id)}
          tabBar={(bar) => <StickyTopTabBar {...bar} top={headerHeight} />}
        >
          {({ id, type, key }) => {
            const tab = { league, events, readPage, tabKey: key, isTabBarVisible };
            return type === FEATURED ? (
              <FeaturedBetsContent {...tab} />
            ) : (
              <LeagueMarketCategoryContent {...tab} marketCategoryId={id} marketCategoryType={type} />
            );
          }}
        </MarketListTabs>
      ) : (
        <View style={{ paddingTop: gameSectionHeight }}>
          <MarketsUnavailable
            description={t("league_markets_unavailable_description")}
            offHeight={gameSectionHeight}
            paddingHorizontal={16}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  header: { backgroundColor: designSystem.colors.gray8 },
  content: { ...webMaxWidthStyle, alignSelf: "center", width: "100%" },
  games: { height: GAME_SECTION_HEIGHT, paddingTop: 10 },
});
