import { useCallback, useEffect, useRef } from "react";
import { useClient } from "urql";
import { useAppResumeEffect } from "../../foundation/effects/resumeEffects";
import {
  GetTradingLimitsAndEntryRulesDocument,
  type GetTradingLimitsAndEntryRulesQuery,
} from "../../foundation/graphql/documents";
import { useSource } from "../../foundation/source";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { DEFAULT_ENTRY_RULE, useGlobalState } from "../globalState";

/** Reads the rules of Picks entries for the state that the user is in, and again on every return to the app. */
export function useEntryRuleUpdates() {
  const client = useClient();
  const jurisdiction = useJurisdictionStore((state) => state.jurisdiction);
  const isSomeoneHere = useSource(user, ({ session, guest }) => session !== null || guest);
  const { setAllEntryRules } = useGlobalState((state) => state.actions);
  const reading = useRef<{ unsubscribe: () => void }>(undefined);

  const read = useCallback(() => {
    // The client would let an answer for another state stand for this one: both have the same query.
    reading.current?.unsubscribe();
    if (!jurisdiction || !isSomeoneHere) return;
    reading.current = client
      .query<GetTradingLimitsAndEntryRulesQuery>(
        GetTradingLimitsAndEntryRulesDocument,
        {},
        { requestPolicy: "network-only" },
      )
      .subscribe(({ data }) => {
        if (data?.getAllEntryRules) setAllEntryRules(data.getAllEntryRules);
      });
  }, [client, jurisdiction, isSomeoneHere, setAllEntryRules]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: one state's rules say nothing about another
  useEffect(() => {
    setAllEntryRules([DEFAULT_ENTRY_RULE]);
  }, [jurisdiction, setAllEntryRules]);
  useEffect(() => {
    read();
    return () => reading.current?.unsubscribe();
  }, [read]);
  useAppResumeEffect(read);
}
