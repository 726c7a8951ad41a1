import { useMemo } from "react";
import { WhenLoaded } from "../../../design/loading/WhenLoaded";
import { StickyHeader } from "../../../design/tabs/StickyHeader";
import { FirebaseRemoteSettings, getRemoteConfigByKey } from "../../../foundation/remoteConfig/remoteConfig";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { LeaguePageContext } from "../leaguePage";
import { EventHeader } from "./EventHeader";
import { BelowBar, LeagueNavigationBar } from "./LeagueNavigationBar";
import { LeagueTabs } from "./LeagueTabs";
import type { LeagueItem } from "./leagueItems";
import { DEFAULT_SECTIONS_ORDER, sectionsUtilsData, TABS_NAMES } from "./sections";
import { TopInsetBackground } from "./TopInsetBackground";
import { useCollapse } from "./useCollapse";
import { useFirstTab } from "./useFirstTab";
import { useLeagueEvents } from "./useLeagueEvents";

const [, playersTab] = TABS_NAMES;

function useSectionsOrder() {
  const ownOrder = useJurisdictionStore((state) => state.jurisdictionSettings?.productConfig?.sectionsOrdering?.items);
  const isOwn = getRemoteConfigByKey(FirebaseRemoteSettings.ENABLE_FANTASY_CUSTOM_SECTIONS_ORDER).asBoolean();
  return isOwn && ownOrder?.length ? ownOrder : DEFAULT_SECTIONS_ORDER;
}

type Props = { selectedLeague: LeagueItem; showLeagueSelector: () => void };

/** A league with its tabs, and above them the event that it is all about, where there is one. */
export function LeagueView({ selectedLeague, showLeagueSelector }: Props) {
  const { query, loading, refresh, retry } = useLeagueEvents(selectedLeague.id);
  const sortedEvents = query.data;
  const lastTab = useFirstTab();
  const { firstEvent, isUfcEventPageEnabled, eventPageEnabled, allSectionsByLeague, sections } = sectionsUtilsData(
    sortedEvents ?? [],
    useSectionsOrder(),
    selectedLeague,
  );
  const { translationDistance, headerOverlayStyle, separatorStyles } = useCollapse(!!firstEvent);
  const page = useMemo(
    () => ({
      selectedLeague,
      sortedEvents: sortedEvents ?? [],
      loading,
      refresh,
      translationDistance,
      separatorStyles,
    }),
    [selectedLeague, sortedEvents, loading, refresh, translationDistance, separatorStyles],
  );
  const firstTab = eventPageEnabled && !isUfcEventPageEnabled ? playersTab : lastTab;
  return (
    <>
      <LeagueNavigationBar
        showLeagueSelector={showLeagueSelector}
        hasBackground={!firstEvent}
        selectedLeagueLabel={selectedLeague.label}
      />
      {firstEvent ? (
        <StickyHeader>
          <EventHeader singleEvent={firstEvent} headerOverlayStyle={headerOverlayStyle} />
        </StickyHeader>
      ) : (
        <TopInsetBackground />
      )}
      {sortedEvents && firstTab && sections.length > 0 ? (
        <LeaguePageContext value={page}>
          <LeagueTabs
            sections={sections.map((key) => ({ key, label: allSectionsByLeague[key]?.label ?? "" }))}
            firstTab={firstTab}
            translationDistance={translationDistance}
          />
        </LeaguePageContext>
      ) : (
        <BelowBar>
          <WhenLoaded query={query} retry={retry}>
            {() => null}
          </WhenLoaded>
        </BelowBar>
      )}
    </>
  );
}
