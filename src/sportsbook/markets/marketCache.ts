import { create } from "zustand";
import { createBatcher } from "../../foundation/effects/throttling";
import type { OddsUpdatesSchema } from "../../foundation/responses/markets";
import type { Infer } from "../../foundation/rest/schema";
import { onJurisdictionChange } from "../../session/state/onJurisdictionChange";
import { PriceMoves } from "./priceMoves";
import type { SbkMarket } from "./records";

/** The shortest time between two batches of pushed prices, in ms. */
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

/** The ids of the market on who wins an event, and of its options. */
type WinnerMarket = { marketId: string; home?: string; away?: string };

function toWinnerMarket({ id, options }: SbkMarket): WinnerMarket {
  const getOptionId = (code: string) => options.find(({ option_type }) => option_type.code === code)?.id;
  return { marketId: id, home: getOptionId("HOME"), away: getOptionId("AWAY") };
}

type MarketCache = {
  /** Both maps are changed in place, so select single entries. */
  markets: LiveEntries<LiveMarket>;
  options: LiveEntries<LiveOption>;
  /** The keys are event ids. */
  winnerMarkets: Map<string, WinnerMarket>;
  moves: PriceMoves;
  actions: {
    /** Applies pushed updates in batches. */
    handleOddsUpdate: (updates: SbkOddsUpdate[]) => void;
    /** Returns a new timestamp for `populate`. Call it when the request is sent. */
    takeTimestamp: () => Time;
    /** Applies fetched markets at once, except those that have been updated since the request was sent. */
    populate: (markets: SbkMarket[], sentAt?: Time) => void;
    clear: () => void;
  };
};

/** Live prices and states. If an entry is missing, use the value of the fetched record. */
export const useMarketCacheStore = create<MarketCache>((set, get) => {
  let currentTime: Time = 0;
  let clearedAt: Time = 0;

  /** For changes within the maps, which zustand doesn't notice. */
  const notifySubscribers = () => set({});

  type Push = SbkOddsUpdate & { time: Time };
  const queue = createBatcher<Push>(FLUSH_INTERVAL, (pushes) => {
    applyPushes(pushes);
    notifySubscribers();
  });

  function updateOption(id: string, option: LiveOption, time: Time) {
    const { options, moves } = get();
    const before = options.get(id)?.odds;
    options.update(id, option, time);
    moves.record(id, before, options.get(id)?.odds);
  }

  function applyPushes(pushes: Push[]) {
    for (const { marketId, status, isMainLine, published, time } of pushes)
      get().markets.update(marketId, { status, isMainLine, published }, time);
    // Users only see an option's last price in a batch, so only that one counts as a price move.
    const newest = new Map(pushes.map((push) => [push.id, push]));
    for (const [id, { odds, status, time }] of newest) updateOption(id, { odds, status }, time);
  }

  return {
    markets: new LiveEntries(),
    options: new LiveEntries(),
    winnerMarkets: new Map(),
    moves: new PriceMoves(notifySubscribers),
    actions: {
      handleOddsUpdate(updates) {
        currentTime += 1;
        queue.add(updates.map((update) => ({ ...update, time: currentTime })));
      },
      takeTimestamp: () => ++currentTime,
      populate(fetched, sentAt = ++currentTime) {
        // The cache has been cleared since the request, so the response may be for another US state.
        if (sentAt < clearedAt) return;
        applyPushes(queue.takeOut());
        const { markets, winnerMarkets } = get();
        for (const market of fetched) {
          const { id, event_id, market_type, status, is_main_line, published, options } = market;
          markets.update(id, { status, isMainLine: is_main_line, published }, sentAt);
          if (market_type.code === "RESULT") winnerMarkets.set(event_id, toWinnerMarket(market));
          for (const { id, odds, status } of options) updateOption(id, { odds, status }, sentAt);
        }
        notifySubscribers();
      },
      clear() {
        currentTime += 1;
        clearedAt = currentTime;
        queue.takeOut();
        get().moves.clear();
        // `winnerMarkets` stays, because it only holds ids.
        set({ markets: new LiveEntries(), options: new LiveEntries() });
      },
    },
  };
});

onJurisdictionChange(useMarketCacheStore.getState().actions.clear);
