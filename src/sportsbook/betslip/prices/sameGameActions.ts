import { getPricedSlip } from "../pricedSlip";
import type { EventGroup } from "../pricedSlipTypes";
import type { SlipAccess } from "../slip";
import { scheduleAutoAccept } from "./acceptance";
import { fetchSgpOdds, findAdjacentGroups, isFetchingSgpOdds, prefetchGroupOdds, syncSgpPrices } from "./sameGameOdds";

/** How long the whole slip waits for missing same-game odds, in ms. After that the other bets can be placed alone. */
const MAX_WAIT = 2000;

/** Phones send at most five requests at a time to one host, and some must stay free for the user's actions. */
const MAX_PREFETCHES = 3;

export type UpdateSgpOdds = {
  /** Only updates this event. */
  updateEventId?: string;
  /** Also refetches odds that are still fresh, because the service may have changed them. */
  forceUpdate?: boolean;
  /** Called with the selections that can't be combined, after the user has added some. Forced updates don't call it. */
  onConflictingError?: (selectionIds: readonly string[]) => void;
};

export function sameGameActions(slip: SlipAccess) {
  // `setAndPausePresses` changes the slip. Only if that alters what the slip's button does, presses are ignored for a moment, so that
  // nobody presses a button that they haven't read.
  const { get, setAndPausePresses } = slip;
  /** Returns the events with several selections in the combination, which have common odds. */
  const getSameGameGroups = () =>
    [...getPricedSlip(get()).combo.groups.values()].filter(({ selections }) => selections.length > 1);

  let wereOddsMissing = false;
  let maxWaitTimer: ReturnType<typeof setTimeout> | undefined;

  /** Sets `isSgpFetching`, which blocks the whole slip. It is true while odds are missing, but not longer than `MAX_WAIT`. */
  function updateIsSgpFetching() {
    const areOddsMissing = getSameGameGroups().some(({ odds, isConflicting }) => !odds && !isConflicting);
    if (areOddsMissing === wereOddsMissing) return;
    wereOddsMissing = areOddsMissing;
    clearTimeout(maxWaitTimer);
    if (areOddsMissing) maxWaitTimer = setTimeout(() => setAndPausePresses({ isSgpFetching: false }), MAX_WAIT);
    setAndPausePresses({ isSgpFetching: areOddsMissing });
  }

  async function fetchGroupOdds(group: EventGroup, isForced: boolean) {
    const applyOdds = await fetchSgpOdds(group, get, isForced);
    setAndPausePresses(applyOdds);
    scheduleAutoAccept(slip);
    updateIsSgpFetching();
  }

  /** The keys of the groups at the last update. The odds of new groups are always refetched. */
  let lastKeys: readonly string[] = [];

  async function updateSgpOdds({ updateEventId, forceUpdate = false, onConflictingError }: UpdateSgpOdds = {}) {
    // Adapts the prices to selections that have joined or left the combination. If none have, this returns the same object.
    const state = syncSgpPrices(get());
    if (state !== get()) setAndPausePresses(state);
    updateIsSgpFetching();
    const keysBefore = lastKeys;
    const groups = getSameGameGroups();
    lastKeys = groups.map(({ priceKey }) => priceKey);
    const update = async (group: EventGroup) => {
      const isForced = forceUpdate || !keysBefore.includes(group.priceKey);
      // A request that is already running may return odds from before the change, so another one follows.
      const needsSecondRequest = isForced && isFetchingSgpOdds(group);
      await fetchGroupOdds(group, isForced);
      if (needsSecondRequest) await fetchGroupOdds(group, isForced);
      const { isConflicting, selections = [] } = getPricedSlip(get()).combo.groups.get(group.eventId) ?? {};
      if (isConflicting && !forceUpdate) onConflictingError?.(selections.map(({ id }) => id));
    };
    const updatedGroups = groups.filter(({ eventId }) => !updateEventId || eventId === updateEventId);
    await Promise.all(updatedGroups.map(update));
  }

  let prefetchQueue: EventGroup[] = [];
  let runningPrefetches = 0;
  async function prefetchNext(): Promise<void> {
    const group = runningPrefetches < MAX_PREFETCHES ? prefetchQueue.shift() : undefined;
    if (!group) return;
    runningPrefetches++;
    await prefetchGroupOdds(group, get);
    runningPrefetches--;
    return prefetchNext();
  }

  return {
    updateSgpOdds,
    updateSgpOddsForAllEvents: () => void updateSgpOdds({ forceUpdate: true }),
    /** Prefetches the odds with one leg added or removed, so that the payout is known at once when the user does that. */
    prefetchSgpOdds() {
      prefetchQueue = findAdjacentGroups(get());
      for (let started = 0; started < MAX_PREFETCHES; started++) void prefetchNext();
    },
  };
}
