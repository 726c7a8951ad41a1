import { followAnswer } from "../../foundation/graphql/followAnswer";
import { useGlobalState } from "../globalState";
import { GetTradingLimitsAndEntryRulesDocument, type GetTradingLimitsAndEntryRulesQuery } from "./documents";

/** Reads the rules of Picks entries, and again with every new client. Gives the way to stop. */
export function followEntryRules() {
  const { setAllEntryRules } = useGlobalState.getState().actions;
  return followAnswer<GetTradingLimitsAndEntryRulesQuery>(
    GetTradingLimitsAndEntryRulesDocument,
    ({ getAllEntryRules }) => getAllEntryRules && setAllEntryRules(getAllEntryRules),
    "network-only",
  );
}
