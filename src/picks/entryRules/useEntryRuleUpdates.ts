import { useCallback, useEffect, useRef } from "react";
import { useAppResumeEffect } from "../../foundation/effects/resumeEffects";
import { followLater } from "../../foundation/loadLater";
import { useSource } from "../../foundation/source";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { DEFAULT_ENTRY_RULE, useGlobalState } from "./entryRules";

const load = async () => (await import("./followEntryRules")).followEntryRules;

/** Reads the rules of entries for the state that the user is in, and again on every return to the app. */
export function useEntryRuleUpdates() {
  const jurisdiction = useJurisdictionStore((state) => state.jurisdiction);
  const isSomeoneHere = useSource(user, ({ session, guest }) => session !== null || guest);
  const { setAllEntryRules } = useGlobalState((state) => state.actions);
  const stop = useRef(() => {});

  const read = useCallback(() => {
    // The client would let an answer for another state stand for this one: both have the same query.
    stop.current();
    stop.current = jurisdiction && isSomeoneHere ? followLater(load, "[Entry rules]") : () => {};
  }, [jurisdiction, isSomeoneHere]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: one state's rules say nothing about another
  useEffect(() => {
    setAllEntryRules([DEFAULT_ENTRY_RULE]);
  }, [jurisdiction, setAllEntryRules]);
  useEffect(() => {
    read();
    return () => stop.current();
  }, [read]);
  useAppResumeEffect(read);
}
