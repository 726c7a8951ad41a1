import { followAnswer } from "../../foundation/graphql/followAnswer";
import { GetAllLeaguesConfigsDocument, type GetAllLeaguesConfigsQuery } from "../graphql/documents";
import { useLeagueConfigsStore } from "./leagueConfigs";

/** Reads how leagues are offered, and again with every new client. Gives the way to stop. */
export function followLeagueConfigs() {
  const { setLeagueConfigs } = useLeagueConfigsStore.getState().actions;
  return followAnswer<GetAllLeaguesConfigsQuery>(
    GetAllLeaguesConfigsDocument,
    ({ getLeagueConfigs }) => getLeagueConfigs && setLeagueConfigs(getLeagueConfigs),
    "cache-first",
  );
}
