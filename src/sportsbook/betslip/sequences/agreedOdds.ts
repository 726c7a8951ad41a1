import type { PricedSlip } from "../pricedSlipTypes";

// Test code: checks that the slip never places a bet at lower odds than the user has agreed to.

/** What the slip has shown since this time, from `performance.now()`. */
export type Snapshot = { since: number; pricedSlip: PricedSlip };

/** How long odds must be shown until they count as read, in ms. */
const ODDS_READING_TIME = 400;

type ShownOdds = {
  /** An option's id ("11"), or the ids of several options of one event that have common odds ("11+12"). */
  key: string;
  odds: number;
  isSameGame: boolean;
  /** Whether a press on the button would place a bet at these odds. */
  isPlaceable: boolean;
};

/** Returns the odds that the slip shows: those of each option, even a suspended one, and those in the combination if it can be placed. */
export const listShownOdds = ({ bets, placeableBets }: PricedSlip): ShownOdds[] =>
  Object.values(bets)
    .filter(({ isOpen, betType }) => isOpen || betType === "SINGLE")
    .flatMap((bet) =>
      bet.legs.map(({ selection, odds, isSameGame }) => {
        const legsOfEvent = bet.legs.filter((leg) => leg.selection.eventId === selection.eventId);
        const key = isSameGame ? legsOfEvent.map((leg) => leg.selection.id).join("+") : selection.id;
        return { key, odds, isSameGame, isPlaceable: placeableBets.includes(bet) };
      }),
    );

/** Remembers the lowest odds that the user can have agreed to. */
export class AgreedOdds {
  /** The keys are those of `ShownOdds`. The user has only agreed to odds that were shown for `ODDS_READING_TIME`. */
  private records = new Map<string, { odds: number; shownSince: number }>();

  /** The user has read these odds, or the settings accept them. */
  accept(key: string, odds: number) {
    this.records.set(key, { odds, shownSince: Number.NEGATIVE_INFINITY });
  }

  /** Must be called for everything that the slip shows. Fails if a press would place a bet at odds that are too low. */
  check({ since, pricedSlip }: Snapshot, areAllChangesAccepted: boolean) {
    const shownOdds = listShownOdds(pricedSlip);
    const isRead = (shownSince: number) => since - shownSince >= ODDS_READING_TIME;
    for (const [key, { shownSince }] of this.records) {
      const isStillShown = shownOdds.some((shown) => shown.key === key);
      if (!isStillShown && !isRead(shownSince)) this.records.delete(key);
    }

    for (const { key, odds, isSameGame, isPlaceable } of shownOdds) {
      const agreed = this.records.get(key);
      const isFirstShown = !agreed;
      // The user can't have agreed to odds that changed this soon, so the new ones replace them, even if they are lower.
      const hasChangedUnread = agreed && !isRead(agreed.shownSince) && agreed.odds !== odds;
      if (isFirstShown || hasChangedUnread) {
        // The user has read an option's own odds before adding it. Common odds are first shown on the slip.
        if (isSameGame) this.records.set(key, { odds, shownSince: since });
        else this.accept(key, odds);
      } else if (odds < agreed.odds) {
        if (areAllChangesAccepted) this.accept(key, odds);
        else if (pricedSlip.action === "place" && isPlaceable) {
          // Always fails, and shows both odds.
          expect([key, odds]).toEqual([key, agreed.odds]);
        }
      }
    }
  }

  /** Forgets the odds of options that aren't on the slip any more. */
  keepOnly(isOnSlip: (optionId: string) => boolean) {
    for (const key of this.records.keys()) if (!key.split("+").every(isOnSlip)) this.records.delete(key);
  }
}
