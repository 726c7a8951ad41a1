import { followAnswer } from "../../foundation/graphql/followAnswer";
import { GetTradingLimitsAndEntryRulesDocument, type GetTradingLimitsAndEntryRulesQuery } from "./documents";
import { useGlobalState } from "./entryRules";

/** Reads the rules of entries, and again with every new client. Gives the way to stop. */
export function followEntryRules() {
  const { setAllEntryRules } = useGlobalState.getState().actions;
  return followAnswer<GetTradingLimitsAndEntryRulesQuery>(
    GetTradingLimitsAndEntryRulesDocument,
    ({ getAllEntryRules }) => getAllEntryRules && setAllEntryRules(getAllEntryRules),
    "network-only",
  );
}
