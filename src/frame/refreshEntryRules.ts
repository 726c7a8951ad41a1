import { graphqlClient } from "../foundation/graphql/FantasyGraphqlClientProvider";
import { GetTradingLimitsAndEntryRulesDocument } from "./entryRules/documents";

/** Asks for the rules of Picks entries again, for whoever needs them and has none. The global state takes the answer. */
export const refreshEntryRules = () =>
  void graphqlClient
    .getState()
    .query(GetTradingLimitsAndEntryRulesDocument, {}, { requestPolicy: "network-only" })
    .toPromise();
