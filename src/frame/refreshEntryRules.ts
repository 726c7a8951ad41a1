import { GetTradingLimitsAndEntryRulesDocument } from "../foundation/graphql/documents";
import { graphqlClient } from "../foundation/graphql/FantasyGraphqlClientProvider";

/** Asks for the rules of Picks entries again, for whoever needs them and has none. The global state takes the answer. */
export const refreshEntryRules = () =>
  void graphqlClient
    .getState()
    .query(GetTradingLimitsAndEntryRulesDocument, {}, { requestPolicy: "network-only" })
    .toPromise();
