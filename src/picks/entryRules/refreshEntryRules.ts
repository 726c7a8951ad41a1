import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { GetTradingLimitsAndEntryRulesDocument } from "./documents";

/** Asks for the rules of entries again, for whoever needs them and has none. `followEntryRules` takes the answer. */
export const refreshEntryRules = () =>
  graphqlClient
    .getState()
    .query(GetTradingLimitsAndEntryRulesDocument, {}, { requestPolicy: "network-only" })
    .toPromise();
