import {
  GetTradingLimitsAndEntryRulesDocument,
  type GetTradingLimitsAndEntryRulesQuery,
} from "../../foundation/graphql/documents";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { useGlobalState } from "../globalState";

function readRules() {
  const { setAllEntryRules } = useGlobalState.getState().actions;
  return graphqlClient
    .getState()
    .query<GetTradingLimitsAndEntryRulesQuery>(
      GetTradingLimitsAndEntryRulesDocument,
      {},
      { requestPolicy: "network-only" },
    )
    .subscribe(({ data }) => {
      if (data?.getAllEntryRules) setAllEntryRules(data.getAllEntryRules);
    });
}

/** Reads the rules of Picks entries, and again with every new client. Gives the way to stop. */
export function followEntryRules() {
  let reading = readRules();
  const stopFollowing = graphqlClient.subscribe(() => {
    reading.unsubscribe();
    reading = readRules();
  });
  return () => {
    stopFollowing();
    reading.unsubscribe();
  };
}
