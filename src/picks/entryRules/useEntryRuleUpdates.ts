import { useCallback, useEffect, useRef } from "react";
import { useAppResumeEffect } from "../../foundation/effects/resumeEffects";
import { subscribeLater } from "../../foundation/loadLater";
import { useSource } from "../../foundation/ports";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { DEFAULT_ENTRY_RULE, useGlobalState } from "./entryRules";

const loadSubscription = async () => (await import("./readEntryRules")).subscribeToEntryRules;

/** Fetches the entry rules of the user's jurisdiction, and fetches them again on every return to the app. */
export function useEntryRuleUpdates() {
  const jurisdiction = useJurisdictionStore((state) => state.jurisdiction);
  const isSignedInOrGuest = useSource(user, ({ session, guest }) => session !== null || guest);
  const { setAllEntryRules } = useGlobalState((state) => state.actions);
  const unsubscribe = useRef(() => {});

  const canFetch = !!jurisdiction && isSignedInOrGuest;

  /** Subscribes again, because each subscription begins with a request. It also sends one when the jurisdiction changes. */
  const refetch = useCallback(() => {
    unsubscribe.current();
    unsubscribe.current = canFetch ? subscribeLater(loadSubscription, "[Entry rules]") : () => {};
  }, [canFetch]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the rules of one jurisdiction don't apply in another
  useEffect(() => {
    setAllEntryRules([DEFAULT_ENTRY_RULE]);
  }, [jurisdiction, setAllEntryRules]);
  useEffect(() => {
    refetch();
    return () => unsubscribe.current();
  }, [refetch]);
  useAppResumeEffect(refetch);
}
