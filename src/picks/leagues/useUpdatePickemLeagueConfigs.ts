import { useEffect, useReducer } from "react";
import { useAppResumeEffect } from "../../foundation/effects/resumeEffects";
import { subscribeLater } from "../../foundation/loadLater";
import { useSource } from "../../foundation/ports";
import { Product } from "../../foundation/product";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";

const loadSubscribe = async () => (await import("./readLeagueConfigs")).subscribeToLeagueConfigs;

/**
 * Loads the leagues' configurations when Picks is active. A failed request is repeated on the next return to the app.
 */
export function useUpdatePickemLeagueConfigs() {
  const isPicks = useJurisdictionStore(({ product }) => product === Product.Pickem);
  const isSignedInOrGuest = useSource(user, ({ session, guest }) => !!session?.access_token || guest);
  const [resumeCount, countResume] = useReducer((count: number) => count + 1, 0);
  useAppResumeEffect(countResume);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each return to the app repeats a failed request
  useEffect(
    () => (isPicks && isSignedInOrGuest ? subscribeLater(loadSubscribe, "[Leagues]") : undefined),
    [isPicks, isSignedInOrGuest, resumeCount],
  );
}
