import { getPricedSlip } from "../pricedSlip";
import type { EventGroup } from "../pricedSlipTypes";
import type { SlipAccess } from "../slip";
import { scheduleAutoAccept } from "./acceptance";
import { fetchSgpOdds, findAdjacentGroups, isFetchingSgpOdds, prefetchSgpOdds, syncSgpPrices } from "./sameGameOdds";

/** How long the whole slip waits for missing same-game odds, in ms. After that the other bets can be placed alone. */
const MAX_WAIT = 2000;

/** Phones send at most five requests at a time to one host, and some must stay free for the user's actions. */
const MAX_PREFETCHES = 3;

export type UpdateSgpOdds = {
  /** Only updates this event. */
  updateEventId?: string;
  /** Also refetches odds that are still fresh. */
  forceUpdate?: boolean;
  /** Called with the selections that can't be combined. */
  onConflictingError?: (selectionIds: readonly string[]) => void;
};

export function sameGameActions(slip: SlipAccess) {
  const { get, receive } = slip;
  const getGroups = () =>
    [...getPricedSlip(get()).combo.groups.values()].filter(({ selections }) => selections.length > 1);

  /** Runs while a price is missing. */
  let waitTimer: ReturnType<typeof setTimeout> | undefined;
  function waitForPrices() {
    const isWaiting = getGroups().some(({ odds, isConflicting }) => !odds && !isConflicting);
    if (isWaiting === (waitTimer !== undefined)) return;
    clearTimeout(waitTimer);
    waitTimer = isWaiting ? setTimeout(() => receive({ isSgpFetching: false }), MAX_WAIT) : undefined;
    receive({ isSgpFetching: isWaiting });
  }

  async function refresh(group: EventGroup, isForced: boolean) {
    receive(await fetchSgpOdds(group, get, isForced));
    scheduleAutoAccept(slip);
    waitForPrices();
  }

  /** The keys of the groups at the last update. The odds of new ones are always refetched. */
  let lastKeys: readonly string[] = [];

  async function updateSgpOdds({ updateEventId, forceUpdate = false, onConflictingError }: UpdateSgpOdds = {}) {
    const state = syncSgpPrices(get());
    if (state !== get()) receive(state);
    waitForPrices();
    const before = lastKeys;
    const groups = getGroups();
    lastKeys = groups.map(({ key }) => key);
    const update = async (group: EventGroup) => {
      const isForced = forceUpdate || !before.includes(group.key);
      // A request that is already running may return odds from before the change, so another one follows.
      const isStale = isForced && isFetchingSgpOdds(group);
      await refresh(group, isForced);
      if (isStale) await refresh(group, isForced);
      const { isConflicting, selections = [] } = getPricedSlip(get()).combo.groups.get(group.eventId) ?? {};
      if (isConflicting && !forceUpdate) onConflictingError?.(selections.map(({ id }) => id));
    };
    await Promise.all(groups.filter(({ eventId }) => !updateEventId || eventId === updateEventId).map(update));
  }

  let prefetchQueue: EventGroup[] = [];
  let running = 0;
  async function prefetchNext(): Promise<void> {
    const group = running < MAX_PREFETCHES ? prefetchQueue.shift() : undefined;
    if (!group) return;
    running++;
    await prefetchSgpOdds(group, get);
    running--;
    return prefetchNext();
  }

  return {
    updateSgpOdds,
    updateSgpOddsForAllEvents: () => void updateSgpOdds({ forceUpdate: true }),
    /** Prefetches the odds with one leg added or removed, so that the payout is known at once when the user does that. */
    prefetchSgpOdds() {
      prefetchQueue = findAdjacentGroups(get());
      for (let free = MAX_PREFETCHES; free > 0; free--) void prefetchNext();
    },
  };
}
