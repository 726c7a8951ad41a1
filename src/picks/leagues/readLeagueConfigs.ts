import { watchQuery } from "../../foundation/graphql/queries";
import { GetAllLeaguesConfigsDocument, type GetAllLeaguesConfigsQuery } from "../graphql/documents";
import { useLeagueConfigsStore } from "./leagueConfigs";

/** Fetches the leagues' configurations, and again whenever the GraphQL client is replaced. Returns an unsubscribe function. */
export function subscribeToLeagueConfigs() {
  const { setLeagueConfigs } = useLeagueConfigsStore.getState().actions;
  return watchQuery<GetAllLeaguesConfigsQuery>(
    GetAllLeaguesConfigsDocument,
    ({ getLeagueConfigs }) => getLeagueConfigs && setLeagueConfigs(getLeagueConfigs),
    "cache-first",
  );
}
