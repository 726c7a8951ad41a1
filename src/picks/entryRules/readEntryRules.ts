import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { watchQuery } from "../../foundation/graphql/queries";
import { GetTradingLimitsAndEntryRulesDocument, type GetTradingLimitsAndEntryRulesQuery } from "./documents";
import { useGlobalState } from "./entryRules";

/** Fetches the entry rules, and again whenever the GraphQL client is replaced. Returns an unsubscribe function. */
export function subscribeToEntryRules() {
  const { setAllEntryRules } = useGlobalState.getState().actions;
  return watchQuery<GetTradingLimitsAndEntryRulesQuery>(
    GetTradingLimitsAndEntryRulesDocument,
    ({ getAllEntryRules }) => getAllEntryRules && setAllEntryRules(getAllEntryRules),
    "network-only",
  );
}

/** Requests the entry rules again. The subscription above stores the response. */
export const refreshEntryRules = () =>
  graphqlClient
    .getState()
    .query(GetTradingLimitsAndEntryRulesDocument, {}, { requestPolicy: "network-only" })
    .toPromise();
