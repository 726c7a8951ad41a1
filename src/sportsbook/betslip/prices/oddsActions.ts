import type { EventDetails } from "../../../sports/live/eventDetails";
import type { ProducerStatus } from "../slip";
import type { SlipAccess } from "../slipAccess";
import { markChanges } from "./acceptance";
import { type OddsUpdate, takeEventDetails, takeOdds } from "./odds";

/** What the live feeds change, and what the user does about it. */
export const oddsActions = (slip: SlipAccess) => ({
  handleOddsUpdateMessages(updates: readonly OddsUpdate[]) {
    slip.receive((state) => takeOdds(state, updates));
    markChanges(slip);
  },
  acceptAllOddsChanges() {
    clearTimeout(slip.get().oddsChangeTimeout ?? undefined);
    slip.set({ oddsChanges: {}, sgpOddsChanges: {}, agreedOdds: {}, oddsChangeTimeout: null });
  },
  clearClosedSelections: () => slip.set({ closedSelections: [] }),
  updateProducerStatus: (producerStatus: ProducerStatus) => slip.receive({ producerStatus }),
  handleMatchUpdateMessage: (details: EventDetails) => slip.set((state) => takeEventDetails(state, details)),
});
