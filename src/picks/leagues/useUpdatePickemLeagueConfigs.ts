import { useEffect, useReducer } from "react";
import { useAppResumeEffect } from "../../foundation/effects/resumeEffects";
import { followLater } from "../../foundation/loadLater";
import { Product } from "../../foundation/product";
import { useSource } from "../../foundation/source";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";

const load = async () => (await import("./readLeagueConfigs")).subscribeToLeagueConfigs;

/** Keeps the leagues' configurations up to date while Picks is active. A failed request is repeated on the next return to the app. */
export function useUpdatePickemLeagueConfigs() {
  const isPicks = useJurisdictionStore(({ product }) => product === Product.Pickem);
  const isSignedInOrGuest = useSource(user, ({ session, guest }) => !!session?.access_token || guest);
  const [returns, countReturn] = useReducer((count: number) => count + 1, 0);
  useAppResumeEffect(countReturn);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each return reads again
  useEffect(
    () => (isPicks && isSignedInOrGuest ? followLater(load, "[Leagues]") : undefined),
    [isPicks, isSignedInOrGuest, returns],
  );
}
