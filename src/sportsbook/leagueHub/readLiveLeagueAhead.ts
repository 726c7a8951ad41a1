import { logger } from "../../foundation/logging/logger";
import { queryClient } from "../../foundation/rest/queryClient";
import { eventsQuery, findGameLines, leagueMarketsQuery, leagueQuery } from "../markets/catalogue";

/** Asks for what a league's live tab shows, before it is opened. */
export async function readLiveLeagueAhead(leagueId: string) {
  const live = true;
  void queryClient.prefetchQuery(eventsQuery({ leagueId, live }));
  try {
    const { data: league } = await queryClient.fetchQuery(leagueQuery(leagueId));
    const marketCategoryId = findGameLines(league);
    if (marketCategoryId) await queryClient.prefetchQuery(leagueMarketsQuery({ leagueId, marketCategoryId, live }));
  } catch (error) {
    logger.error("[LiveHubSBK]", "Error prefetch league data", error);
  }
}
