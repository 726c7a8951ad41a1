import { runStoreUpdate } from "../../../foundation/effects/storeUpdates";
import { findAcceptedChanges } from "../offer";
import type { SbkBetSlipState } from "../slip";
import type { SlipAccess } from "../slipAccess";
import { dropChanges } from "./odds";

/** So many milliseconds a change is marked before the user's settings accept it. */
const SHOWN = 2000;

function acceptBySettings(state: SbkBetSlipState) {
  const accepted = findAcceptedChanges(state);
  return dropChanges(state, (key) => accepted.includes(key));
}

/** Starts the time anew after which the user's settings accept pending changes. Without any it starts nothing. */
export function markChanges({ get, set, receive }: SlipAccess) {
  const { oddsChangeTimeout, oddsChanges, sgpOddsChanges } = get();
  if (!Object.keys({ ...oddsChanges, ...sgpOddsChanges }).length) return;
  clearTimeout(oddsChangeTimeout ?? undefined);
  set({ oddsChangeTimeout: setTimeout(() => runStoreUpdate(() => void receive(acceptBySettings)), SHOWN) });
}
