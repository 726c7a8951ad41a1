import type { UseQueryResult } from "@tanstack/react-query";
import type { SbkEvent } from "../../sports/sportsbook/events";
import type { MarketListProps } from "../accordions/MarketList";
import type { SbkLeague } from "../markets/catalogue";
import type { SbkMarketGroup } from "../markets/records";

/** What each tab of a league's page is given. */
export type LeagueTab = Pick<MarketListProps<unknown>, "readPage" | "tabKey" | "isTabBarVisible"> & {
  league: SbkLeague;
  /** In the order in which they are listed. */
  events: SbkEvent[];
};

/** What each form of such a tab is given. */
export type LeagueLayoutProps = LeagueTab & { category: UseQueryResult<SbkMarketGroup[]> };

export const noGroups: SbkMarketGroup[] = [];
