import { useLayoutEffect, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { useAnimatedStyle } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { QueryContent } from "../../../design/loading/WhenLoaded";
import { SCREEN_NAV_BAR_HEIGHT } from "../../../design/screen/ScreenNavBar";
import { StickyBar, StickyHeader } from "../../../design/tabs/StickyHeader";
import { TAB_HEIGHT } from "../../../design/tabs/topTabs";
import { useStickyTabs } from "../../../design/tabs/useStickyTabs";
import { designSystem } from "../../../design/tokens/designSystem";
import { FirebaseRemoteSettings, getRemoteConfigByKey } from "../../../foundation/remoteConfig/remoteConfig";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { LeaguePageContext } from "../leaguePage";
import { BelowBar, LeagueNavigationBar } from "./LeagueNavigationBar";
import { LeagueTabs, useStoredTab } from "./LeagueTabs";
import { EVENT_HEADER_HERO_IMAGE_HEIGHT, SingleEventHeader } from "./SingleEventHeader";
import { DEFAULT_SECTIONS_ORDER, type LeagueItem, sectionsUtilsData, type TabName } from "./sections";
import { useLeagueEvents } from "./useLeagueEvents";

const PLAYERS_TAB: TabName = "PickemSport-PLAYERS";

function useSectionsOrder() {
  const configuredOrder = useJurisdictionStore(
    (state) => state.jurisdictionSettings?.productConfig?.sectionsOrdering?.items,
  );
  const isConfiguredOrderEnabled = getRemoteConfigByKey(
    FirebaseRemoteSettings.ENABLE_FANTASY_CUSTOM_SECTIONS_ORDER,
  ).asBoolean();
  return isConfiguredOrderEnabled && configuredOrder?.length ? configuredOrder : DEFAULT_SECTIONS_ORDER;
}

/** Covers content that scrolls under the phone's status bar. */
export const TopInsetBackground = () => {
  const { top: height } = useSafeAreaInsets();
  return <View style={[styles.strip, { height }]} />;
};

const styles = StyleSheet.create({
  strip: {
    position: "absolute",
    top: 0,
    width: "100%",
    zIndex: designSystem.zIndex.zIndex2,
    backgroundColor: designSystem.colors.gray8,
  },
});

/** Collapses the event's header as the lists scroll, except for the strip behind the navigation bar. */
function useCollapsingHeader(hasHeader: boolean) {
  const { top } = useSafeAreaInsets();
  const { updateHeaderHeight, headerOffset, scrollY, doBarsScrollAway } = useStickyTabs();
  const collapsibleHeight = hasHeader ? EVENT_HEADER_HERO_IMAGE_HEIGHT - top - SCREEN_NAV_BAR_HEIGHT : 0;
  useLayoutEffect(
    () => updateHeaderHeight(collapsibleHeight, SCREEN_NAV_BAR_HEIGHT + TAB_HEIGHT),
    [updateHeaderHeight, collapsibleHeight],
  );

  // A header that scrolls away completely needn't fade.
  const fadingHeight = doBarsScrollAway ? 0 : collapsibleHeight;
  const headerOverlayStyle = useAnimatedStyle(() => ({
    opacity: fadingHeight > 0 ? headerOffset.value / fadingHeight : 0,
  }));
  const separatorStyles = useAnimatedStyle(() => ({ opacity: Math.min(Math.max(scrollY.value, 0), 1) }));
  const translationDistance = collapsibleHeight + top + SCREEN_NAV_BAR_HEIGHT;
  return { translationDistance, headerOverlayStyle, separatorStyles };
}

type Props = { selectedLeague: LeagueItem; showLeagueSelector: () => void };

/** A league's tabs, below an event's header if the league has one. */
export function LeagueView({ selectedLeague, showLeagueSelector }: Props) {
  const { query, isRefreshing, refresh } = useLeagueEvents(selectedLeague.id);
  const sortedEvents = query.data;
  const storedTab = useStoredTab();
  const { firstEvent, isUfcEventPageEnabled, eventPageEnabled, allSectionsByLeague, sections } = sectionsUtilsData(
    sortedEvents ?? [],
    useSectionsOrder(),
    selectedLeague,
  );
  const { translationDistance, headerOverlayStyle, separatorStyles } = useCollapsingHeader(!!firstEvent);
  const page = useMemo(
    () => ({
      selectedLeague,
      sortedEvents: sortedEvents ?? [],
      loading: isRefreshing,
      refresh,
      translationDistance,
      separatorStyles,
    }),
    [selectedLeague, sortedEvents, isRefreshing, refresh, translationDistance, separatorStyles],
  );
  // The page of a dedicated event has no tab with games.
  const initialTab = eventPageEnabled && !isUfcEventPageEnabled ? PLAYERS_TAB : storedTab;
  return (
    <>
      <StickyBar>
        <LeagueNavigationBar
          showLeagueSelector={showLeagueSelector}
          hasBackground={!firstEvent}
          selectedLeagueLabel={selectedLeague.label}
        />
      </StickyBar>
      {firstEvent ? (
        <StickyHeader>
          <SingleEventHeader singleEvent={firstEvent} headerOverlayStyle={headerOverlayStyle} />
        </StickyHeader>
      ) : (
        <TopInsetBackground />
      )}
      {sortedEvents && initialTab && sections.length > 0 ? (
        <LeaguePageContext value={page}>
          <LeagueTabs
            sections={sections.map((key) => ({ key, label: allSectionsByLeague[key]?.label ?? "" }))}
            initialTab={initialTab}
            translationDistance={translationDistance}
          />
        </LeaguePageContext>
      ) : (
        <BelowBar>
          {/* Only the states while loading and after a failure. A loaded page is empty until the stored tab has been read. */}
          <QueryContent query={query}>{() => null}</QueryContent>
        </BelowBar>
      )}
    </>
  );
}
