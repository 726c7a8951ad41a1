import { create } from "zustand";
import type { OddsUpdatesSchema } from "../../foundation/answers/markets";
import { inBatches } from "../../foundation/effects/inBatches";
import type { Shaped } from "../../foundation/rest/shape";
import { onJurisdictionChange } from "../../session/state/onJurisdictionChange";
import { PriceMoves } from "./priceMoves";
import type { SbkMarket } from "./records";

const FLUSH_EVERY = 500;

/** One option's new state, as the realtime service sends it. The id is the option's. */
export type SbkOddsUpdate = Shaped<typeof OddsUpdatesSchema>[number];

type LiveMarket = Pick<SbkOddsUpdate, "status" | "isMainLine" | "published">;
type LiveOption = Pick<SbkOddsUpdate, "odds" | "status">;

/** Counts pushes and sent reads, to tell which of two is the newer one. */
type Moment = number;

/** What was last told of each market or option, by its id. An entry stays the same object while nothing in it changes. */
class LiveEntries<Entry extends object> extends Map<string, Entry> {
  private readonly toldAt = new Map<string, Moment>();

  /** Takes in what was pushed, or asked for, at that moment, unless something newer is held. */
  takeIn(id: string, entry: Entry, moment: Moment) {
    if (moment < (this.toldAt.get(id) ?? 0)) return;
    this.toldAt.set(id, moment);
    const held = this.get(id);
    const fields = Object.keys(entry) as (keyof Entry)[];
    if (!held || fields.some((field) => held[field] !== entry[field])) this.set(id, entry);
  }
}

/** The market about who wins an event, and its options. */
type Winner = { marketId: string; home?: string; away?: string };

function findWinner({ id, options }: SbkMarket): Winner {
  const idOf = (code: string) => options.find(({ option_type }) => option_type.code === code)?.id;
  return { marketId: id, home: idOf("HOME"), away: idOf("AWAY") };
}

type MarketCache = {
  /** Both are changed in place: copying a thousand entries takes longer than drawing them. Select entries, never these. */
  markets: LiveEntries<LiveMarket>;
  options: LiveEntries<LiveOption>;
  /** By event, for the prices that events show of themselves. */
  winners: Map<string, Winner>;
  moves: PriceMoves;
  actions: {
    /** Takes in pushes, together with others that come within half a second. */
    handleOddsUpdate: (updates: SbkOddsUpdate[]) => void;
    /** To be called when a read is sent. `populate` wants what it gives. */
    now: () => Moment;
    /** Takes in at once what a read has brought, but for what has changed since it was sent. */
    populate: (markets: SbkMarket[], sent?: Moment) => void;
    clear: () => void;
  };
};

/** The live prices and states of the sportsbook. What it doesn't hold stands in the records that were read. */
export const useMarketCacheStore = create<MarketCache>((set, get) => {
  let moment: Moment = 0;
  let clearedAt: Moment = 0;

  type Push = SbkOddsUpdate & { moment: Moment };
  const pushes = inBatches<Push>(FLUSH_EVERY, (waiting) => {
    takeIn(waiting);
    set({});
  });

  function takeInOption(id: string, option: LiveOption, moment: Moment) {
    const { options, moves } = get();
    const before = options.get(id)?.odds;
    options.takeIn(id, option, moment);
    moves.note(id, before, options.get(id)?.odds);
  }

  function takeIn(waiting: Push[]) {
    for (const { marketId, status, isMainLine, published, moment } of waiting)
      get().markets.takeIn(marketId, { status, isMainLine, published }, moment);
    // Only the last price of each shows, so only by that it has moved.
    const newest = new Map(waiting.map((push) => [push.id, push]));
    for (const [id, { odds, status, moment }] of newest) takeInOption(id, { odds, status }, moment);
  }

  return {
    markets: new LiveEntries(),
    options: new LiveEntries(),
    winners: new Map(),
    moves: new PriceMoves(() => set({})),
    actions: {
      handleOddsUpdate(updates) {
        moment += 1;
        pushes.add(updates.map((update) => ({ ...update, moment })));
      },
      now: () => ++moment,
      populate(read, sent = ++moment) {
        // Another state's answer may come after its prices have gone.
        if (sent < clearedAt) return;
        takeIn(pushes.takeOut());
        const { markets, winners } = get();
        for (const market of read) {
          const { id, event_id, market_type, status, is_main_line, published, options: itsOptions } = market;
          markets.takeIn(id, { status, isMainLine: is_main_line, published }, sent);
          if (market_type.code === "RESULT") winners.set(event_id, findWinner(market));
          for (const { id, odds, status } of itsOptions) takeInOption(id, { odds, status }, sent);
        }
        set({});
      },
      clear() {
        moment += 1;
        clearedAt = moment;
        pushes.takeOut();
        get().moves.clear();
        set({ markets: new LiveEntries(), options: new LiveEntries() });
      },
    },
  };
});

onJurisdictionChange(useMarketCacheStore.getState().actions.clear);
