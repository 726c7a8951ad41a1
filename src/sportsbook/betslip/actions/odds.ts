import type { News } from "../../../device/presses/news";
import type { EventDetails } from "../../../sports/live/eventDetails";
import { getComboSelections } from "../calculations";
import { acceptHigherOdds, handleOddsUpdateMessages, type OddsUpdate, takeEventDetails } from "../changes/odds";
import { showOddsChangeButtonSelector } from "../selectors";
import type { ProducerStatus, SbkBetSlipState } from "../slip";
import { getOddsChangeIndicatorTimeout } from "./oddsChangeTimer";
import type { SlipAccess } from "./slipAccess";

const legsOf = (state: SbkBetSlipState) =>
  getComboSelections(state)
    .map(({ id }) => id)
    .join();

/** What the live feeds change, and what the user does about it. */
export const oddsActions = (slip: SlipAccess, updateSgpOdds: () => Promise<void>, news: News) => ({
  handleOddsUpdateMessages(updates: readonly OddsUpdate[]) {
    const before = slip.get();
    const { didStatusChange, ...changes } = handleOddsUpdateMessages(before, updates);
    const oddsChangeTimeout = getOddsChangeIndicatorTimeout(slip, changes.oddsChanges, slip.get().sgpOddsChanges);
    slip.set({ ...changes, oddsChangeTimeout });
    // The button that led to the review may place the bets now.
    if (showOddsChangeButtonSelector(before) && !showOddsChangeButtonSelector(slip.get())) news.come();
    if (!didStatusChange) return;
    const haveLegsChanged = legsOf(before) !== legsOf(slip.get());
    if (haveLegsChanged) news.come();
    // Other selections of an event have another price together.
    void updateSgpOdds().then(() => haveLegsChanged && news.come());
  },
  acceptAllOddsChanges() {
    clearTimeout(slip.get().oddsChangeTimeout ?? undefined);
    slip.set({ oddsChanges: {}, sgpOddsChanges: {}, oddsChangeTimeout: null });
  },
  clearOddsChanges: () => slip.set({ oddsChanges: {}, sgpOddsChanges: {} }),
  clearHigherOddsChanges: () => slip.set(acceptHigherOdds),
  clearClosedSelections: () => slip.set({ closedSelections: [] }),
  updateProducerStatus: (producerStatus: ProducerStatus) => slip.set({ producerStatus }),
  handleMatchUpdateMessage: (details: EventDetails) => slip.set((state) => takeEventDetails(state, details)),
});
