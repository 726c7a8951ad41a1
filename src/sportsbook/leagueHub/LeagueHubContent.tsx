import { useIsFocused } from "@react-navigation/native";
import { memo, useLayoutEffect, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { Box } from "../../design/primitives/Box";
import { useIgnorePressesAfterChangeOf } from "../../design/primitives/presses";
import { Text } from "../../design/primitives/Text";
import { webMaxWidthStyle } from "../../design/screen/MaxWidthWrapper";
import { StickyHeader, StickyTopTabBar } from "../../design/tabs/StickyHeader";
import { useStickyTabs } from "../../design/tabs/useStickyTabs";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import { MarketList } from "../accordions/MarketList";
import { MarketsUnavailable } from "../accordions/MarketsUnavailable";
import { describeMarketTabs, MarketListTabs } from "../eventPage/MarketListTabs";
import { EventsTray } from "../events/EventsTray";
import { FeaturedBetCard } from "../featuredBets/FeaturedBetCard";
import { useFeaturedBets, useSubscribeFeaturedBets } from "../featuredBets/featuredBets";
import { getMainCategoryId, useLeagueMarkets, usePrefetchEventLeagueMarketCategories } from "../markets/catalogue";
import { useSubscribeLeagueOddsUpdate } from "../markets/subscriptions";
import { isMicroMarketCategory } from "../microMarkets/microMarketCache";
import { LeagueEventListMarketLayout, LeaguePlayerPropLayout, type LeagueTabProps } from "./LeagueMarketLayouts";
import { LeagueMicroMarketLayout } from "./LeagueMicroMarketLayout";

type CategoryProps = LeagueTabProps & { marketCategoryId: string; marketCategoryType: string };
type ContentProps = CategoryProps & { enabled: boolean };

function FetchedContent({ marketCategoryId, marketCategoryType, enabled, ...tab }: ContentProps) {
  const params = { leagueId: tab.league.id, marketCategoryId };
  const marketsQuery = useLeagueMarkets(params, /* options */ undefined, enabled);
  const Layout = marketCategoryType === "player_props" ? LeaguePlayerPropLayout : LeagueEventListMarketLayout;
  return <Layout {...tab} marketsQuery={marketsQuery} />;
}

export const LeagueMarketCategoryContent = memo(function LeagueMarketCategoryContent(props: CategoryProps) {
  const enabled = useIsFocused();
  // The page itself subscribes to the main markets.
  const isMainCategory = props.marketCategoryId === getMainCategoryId(props.league);
  useSubscribeLeagueOddsUpdate(props.league.id, props.marketCategoryId, enabled && !isMainCategory);
  const Content = isMicroMarketCategory(props.marketCategoryType) ? LeagueMicroMarketLayout : FetchedContent;
  return <Content {...props} enabled={enabled} />;
});

export const GAME_SECTION_HEIGHT = 130;
const TITLE_HEIGHT = 40;

const FEATURED = "featured";

type Props = Pick<LeagueTabProps, "league" | "events" | "refetchPage"> & {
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

export function FeaturedBetsContent({ league, events: _, ...list }: LeagueTabProps) {
  const featuredBets = useFeaturedBets({ leagueId: league.id }, useIsFocused());
  useSubscribeFeaturedBets(featuredBets.data);
  return (
    <MarketList
      {...list}
      marketsQuery={featuredBets}
      items={featuredBets.data}
      keyExtractor={({ id }) => id}
      renderItem={(bet) => (
        <Box paddingTop="s16">
          <FeaturedBetCard featuredBet={bet} />
        </Box>
      )}
    />
  );
}

/** A league's games, and below them the tabs. */
export function LeagueHubContent({ league, events, refetchPage, hasFeaturedBets }: Props) {
  const { t } = useTranslation("league_hub_sbk");
  const tabs = useLeagueTabs({ league, hasFeaturedBets });
  const [firstTab] = tabs;
  const isTabBarVisible = tabs.length > 1;
  // A single tab has no row of tabs, so the header shows its title.
  const title = isTabBarVisible ? undefined : firstTab?.title;
  const gameSectionHeight = GAME_SECTION_HEIGHT + (title ? TITLE_HEIGHT : 0);

  const { updateHeaderHeight, headerHeight } = useStickyTabs();
  useLayoutEffect(() => updateHeaderHeight(gameSectionHeight), [updateHeaderHeight, gameSectionHeight]);
  useIgnorePressesAfterChangeOf(gameSectionHeight);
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
      {firstTab ? (
        <MarketListTabs
          tabs={tabs}
          routeName="MarketCategories"
          prefetch={({ id }) => prefetch(league.id, id)}
          tabBar={(bar) => <StickyTopTabBar {...bar} top={headerHeight} />}
        >
          {({ id, type, key }) => {
            const tab = { league, events, refetchPage, tabKey: key, isTabBarVisible };
            return type === FEATURED ? (
              <FeaturedBetsContent {...tab} />
            ) : (
              <LeagueMarketCategoryContent {...tab} marketCategoryId={id} marketCategoryType={type} />
            );
          }}
        </MarketListTabs>
      ) : (
        <View style={{ paddingTop: headerHeight }}>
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
