import { runStoreUpdate } from "../../../foundation/effects/storeUpdates";
import { AcceptMultiplierChanges, defaultUserSettings } from "../../../session/account/userSettings";
import { acceptHigherOdds } from "../changes/odds";
import type { SlipAccess } from "./slipAccess";

/** So many milliseconds a change is marked before the user's settings accept it. */
const SHOWN = 2000;

const acceptings = {
  [AcceptMultiplierChanges.ALL]: ({ set }: SlipAccess) => set({ oddsChanges: {}, sgpOddsChanges: {} }),
  [AcceptMultiplierChanges.HIGHER]: ({ set }: SlipAccess) => set(acceptHigherOdds),
  [AcceptMultiplierChanges.NONE]: () => {},
};

/** Starts the time anew after which pending changes are accepted. Without one it starts nothing. */
export function getOddsChangeIndicatorTimeout(slip: SlipAccess, ...changes: Readonly<Record<string, number>>[]) {
  if (!changes.some((pending) => Object.keys(pending).length)) return null;
  const { oddsChangeTimeout, userSettings } = slip.get();
  if (oddsChangeTimeout) clearTimeout(oddsChangeTimeout);
  const accept = acceptings[(userSettings ?? defaultUserSettings).accept_multiplier_changes];
  return setTimeout(() => runStoreUpdate(() => accept(slip)), SHOWN);
}
