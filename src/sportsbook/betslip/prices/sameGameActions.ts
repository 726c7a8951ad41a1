import { type Group, getOffer } from "../offer";
import type { SlipAccess } from "../slipAccess";
import { markChanges } from "./acceptance";
import { findNextGroups, followGroups, isBeingRead, prefetchSgpOdds, readSgpOdds } from "./sameGameOdds";

/** So many milliseconds the other bets wait for a price: whoever presses wants all of them placed. */
const LONGEST_WAIT = 2000;

/** Phones send five requests at a time to one host: some stay free for what the user does. */
const PREFETCHES_AT_A_TIME = 3;

export type UpdateSgpOdds = {
  /** Leaves the other events as they are. */
  updateEventId?: string;
  /** Asks the service also where its last answer is fresh. */
  forceUpdate?: boolean;
  /** Told the selections that can't be combined. */
  onConflictingError?: (selectionIds: readonly string[]) => void;
};

export function sameGameActions(slip: SlipAccess) {
  const { get, receive } = slip;
  const getGroups = () => [...getOffer(get()).combo.groups.values()].filter(({ selections }) => selections.length > 1);

  /** Runs from the first price that is missing until none is. */
  let longestWait: ReturnType<typeof setTimeout> | undefined;
  function waitForPrices() {
    const isWaiting = getGroups().some(({ odds, isConflicting }) => !odds && !isConflicting);
    if (isWaiting === (longestWait !== undefined)) return;
    clearTimeout(longestWait);
    longestWait = isWaiting ? setTimeout(() => receive({ isSgpFetching: false }), LONGEST_WAIT) : undefined;
    receive({ isSgpFetching: isWaiting });
  }

  async function take(group: Group, isAnew: boolean) {
    receive(await readSgpOdds(group, get, isAnew));
    markChanges(slip);
    waitForPrices();
  }

  /** The groups whose odds were asked for when they joined the combination. */
  let followed: readonly string[] = [];

  /** Reads again what several selections of one event pay together. */
  async function updateSgpOdds({ updateEventId, forceUpdate = false, onConflictingError }: UpdateSgpOdds = {}) {
    const state = followGroups(get());
    if (state !== get()) receive(state);
    waitForPrices();
    const before = followed;
    const groups = getGroups();
    followed = groups.map(({ key }) => key);
    const refresh = async (group: Group) => {
      const isAnew = forceUpdate || !before.includes(group.key);
      // Its answer may be from before the odds moved.
      const isLate = isAnew && isBeingRead(group);
      await take(group, isAnew);
      if (isLate) await take(group, isAnew);
      const { isConflicting, selections = [] } = getOffer(get()).combo.groups.get(group.eventId) ?? {};
      if (isConflicting && !forceUpdate) onConflictingError?.(selections.map(({ id }) => id));
    };
    await Promise.all(groups.filter(({ eventId }) => !updateEventId || eventId === updateEventId).map(refresh));
  }

  /** Groups that may be needed soon, and how many of them are being read. */
  let ahead: Group[] = [];
  let running = 0;
  async function prefetchNext(): Promise<void> {
    const group = running < PREFETCHES_AT_A_TIME ? ahead.shift() : undefined;
    if (!group) return;
    running++;
    await prefetchSgpOdds(group, get);
    running--;
    return prefetchNext();
  }

  return {
    updateSgpOdds,
    updateSgpOddsForAllEvents: () => void updateSgpOdds({ forceUpdate: true }),
    /** Reads what the groups would pay with one leg switched on or off, so that the payout stays when that happens. */
    prefetchSgpOdds() {
      ahead = findNextGroups(get());
      for (let free = PREFETCHES_AT_A_TIME; free > 0; free--) void prefetchNext();
    },
  };
}
