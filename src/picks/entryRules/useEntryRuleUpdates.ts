import { useCallback, useEffect, useRef } from "react";
import { useAppResumeEffect } from "../../foundation/effects/resumeEffects";
import { subscribeLater } from "../../foundation/loadLater";
import { useSource } from "../../foundation/ports";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { DEFAULT_ENTRY_RULE, useGlobalState } from "./entryRules";

const load = async () => (await import("./readEntryRules")).subscribeToEntryRules;

/** Fetches the entry rules of the user's state, and fetches them again on every return to the app. */
export function useEntryRuleUpdates() {
  const jurisdiction = useJurisdictionStore((state) => state.jurisdiction);
  const isSignedInOrGuest = useSource(user, ({ session, guest }) => session !== null || guest);
  const { setAllEntryRules } = useGlobalState((state) => state.actions);
  const stop = useRef(() => {});

  const read = useCallback(() => {
    // Unsubscribe first: all states share one query, so a response for the earlier state could be taken for this one's.
    stop.current();
    stop.current = jurisdiction && isSignedInOrGuest ? subscribeLater(load, "[Entry rules]") : () => {};
  }, [jurisdiction, isSignedInOrGuest]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: one state's rules don't apply in another
  useEffect(() => {
    setAllEntryRules([DEFAULT_ENTRY_RULE]);
  }, [jurisdiction, setAllEntryRules]);
  useEffect(() => {
    read();
    return () => stop.current();
  }, [read]);
  useAppResumeEffect(read);
}
