/*
 * Loads the events of the league chosen by chip and hands them to a render function, so that
 * different sections can draw the same data. The events also go to the player store and to the
 * live updates. The session and the local games wrap the part that runs these hooks.
 */
import { type ReactNode, useState } from "react";
import { Box } from "../../design/primitives/Box";
import { League } from "../../foundation/graphql/enumerations";
import { useFetchOnReconnect } from "../../foundation/graphql/useFetchOnReconnect";
import { UserSessionLoader } from "../../session/user/UserSessionLoader";
import { LocalGames } from "../../sports/gallery/LocalGames";
import { useEntryRuleUpdates } from "../entryRules/useEntryRuleUpdates";
import type { EventV2 } from "../events/events";
import { useLeagueUpcomingEventsQuery } from "../graphql/documents";
import { useUpdatePickemLeagueConfigs } from "../leagues/useUpdatePickemLeagueConfigs";
import { useLiveEventsPropsUpdate, useUpdatePlayerStoreWithNewData } from "../liveLines/liveLines";
import { FilterChips } from "../lobby/FilterChips";

const leagues = [League.Mlb, League.Nba, League.Nfl, League.Cfb, League.Cbb, League.Pga, League.Ufc];
/**
 * Built from leagues in the same order, because onChoose reports an index that is looked up there.
 */
const chips = leagues.map((league) => ({ key: league, label: league }));

type Props = { children: (events: EventV2[]) => ReactNode };

function ChosenLeague({ children }: Props) {
  const [league, setLeague] = useState<League>(League.Mlb);
  useEntryRuleUpdates();
  useUpdatePickemLeagueConfigs();
  const [{ data }, refetch] = useLeagueUpcomingEventsQuery({ variables: { league } });
  const events: EventV2[] = data?.getUpcomingEventsV2 ?? [];
  // Takes the result before the fallback to [], so no data and no events stay distinct.
  useUpdatePlayerStoreWithNewData(data?.getUpcomingEventsV2);
  useLiveEventsPropsUpdate({ events });
  // Asks the network again after a reconnect, for the league of the latest query.
  useFetchOnReconnect(() => refetch({ requestPolicy: "network-only" }));
  return (
    <Box gap="s16">
      <FilterChips
        chips={chips}
        chosen={league}
        onChoose={(index) => setLeague(leagues[index] ?? league)}
        testIDOf={({ key }) => `league-${key}`}
      />
      {children(events)}
    </Box>
  );
}

/** The local back end's events of a league, with lines that move while somebody is signed in. */
export const LocalLeague = ({ children }: Props) => (
  <UserSessionLoader>
    <LocalGames>
      <ChosenLeague>{children}</ChosenLeague>
    </LocalGames>
  </UserSessionLoader>
);
