import { create } from "zustand";
import { createBatcher } from "../../foundation/effects/throttling";
import type { OddsUpdatesSchema } from "../../foundation/responses/markets";
import type { Infer } from "../../foundation/rest/schema";
import { onJurisdictionChange } from "../../session/state/onJurisdictionChange";
import { PriceMoves } from "./priceMoves";
import type { SbkMarket } from "./records";

/** How often pushed prices are applied, in ms. */
const FLUSH_INTERVAL = 500;

/** One option's new state, as the realtime service sends it. `id` is the option's id. */
export type SbkOddsUpdate = Infer<typeof OddsUpdatesSchema>[number];

type LiveMarket = Pick<SbkOddsUpdate, "status" | "isMainLine" | "published">;
type LiveOption = Pick<SbkOddsUpdate, "odds" | "status">;

/** A logical clock. It counts pushes and sent requests, to tell which of two is newer. */
type Time = number;

/** The latest state of each market or option, by id. An entry stays the same object as long as its fields stay the same. */
class LiveEntries<Entry extends object> extends Map<string, Entry> {
  private readonly updatedAt = new Map<string, Time>();

  /** Ignores an entry that is older than the present one. `time` is when it was pushed, or when its request was sent. */
  update(id: string, entry: Entry, time: Time) {
    if (time < (this.updatedAt.get(id) ?? 0)) return;
    this.updatedAt.set(id, time);
    const previous = this.get(id);
    const fields = Object.keys(entry) as (keyof Entry)[];
    if (!previous || fields.some((field) => previous[field] !== entry[field])) this.set(id, entry);
  }
}

/** The market about who wins an event, and its options. */
type Winner = { marketId: string; home?: string; away?: string };

function findWinner({ id, options }: SbkMarket): Winner {
  const idOf = (code: string) => options.find(({ option_type }) => option_type.code === code)?.id;
  return { marketId: id, home: idOf("HOME"), away: idOf("AWAY") };
}

type MarketCache = {
  /** Both maps are changed in place, because copying a thousand entries takes longer than rendering them. Select single entries. */
  markets: LiveEntries<LiveMarket>;
  options: LiveEntries<LiveOption>;
  /** The winner markets by event id, for the prices in the headers of events. */
  winners: Map<string, Winner>;
  moves: PriceMoves;
  actions: {
    /** Applies pushed updates in batches, at most every half second. */
    handleOddsUpdate: (updates: SbkOddsUpdate[]) => void;
    /** Returns the time to give to `populate`. Call it when the request is sent. */
    now: () => Time;
    /** Applies fetched markets at once, except those that have been updated since the request was sent. */
    populate: (markets: SbkMarket[], sentAt?: Time) => void;
    clear: () => void;
  };
};

/** Live prices and states. If an entry is missing, use the value of the fetched record. */
export const useMarketCacheStore = create<MarketCache>((set, get) => {
  let time: Time = 0;
  let clearedAt: Time = 0;

  type Push = SbkOddsUpdate & { time: Time };
  const pushes = createBatcher<Push>(FLUSH_INTERVAL, (waiting) => {
    apply(waiting);
    set({});
  });

  function updateOption(id: string, option: LiveOption, time: Time) {
    const { options, moves } = get();
    const before = options.get(id)?.odds;
    options.update(id, option, time);
    moves.note(id, before, options.get(id)?.odds);
  }

  function apply(waiting: Push[]) {
    for (const { marketId, status, isMainLine, published, time } of waiting)
      get().markets.update(marketId, { status, isMainLine, published }, time);
    // Users only see an option's last price in a batch, so only that one counts as a price move.
    const newest = new Map(waiting.map((push) => [push.id, push]));
    for (const [id, { odds, status, time }] of newest) updateOption(id, { odds, status }, time);
  }

  return {
    markets: new LiveEntries(),
    options: new LiveEntries(),
    winners: new Map(),
    moves: new PriceMoves(() => set({})),
    actions: {
      handleOddsUpdate(updates) {
        time += 1;
        pushes.add(updates.map((update) => ({ ...update, time })));
      },
      now: () => ++time,
      populate(fetched, sentAt = ++time) {
        // The cache has been cleared since the request, so the response may be for another US state.
        if (sentAt < clearedAt) return;
        apply(pushes.takeOut());
        const { markets, winners } = get();
        for (const market of fetched) {
          const { id, event_id, market_type, status, is_main_line, published, options: itsOptions } = market;
          markets.update(id, { status, isMainLine: is_main_line, published }, sentAt);
          if (market_type.code === "RESULT") winners.set(event_id, findWinner(market));
          for (const { id, odds, status } of itsOptions) updateOption(id, { odds, status }, sentAt);
        }
        set({});
      },
      clear() {
        time += 1;
        clearedAt = time;
        pushes.takeOut();
        get().moves.clear();
        set({ markets: new LiveEntries(), options: new LiveEntries() });
      },
    },
  };
});

onJurisdictionChange(useMarketCacheStore.getState().actions.clear);
