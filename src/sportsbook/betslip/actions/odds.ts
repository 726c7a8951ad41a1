import { logger } from "../../../foundation/logging/logger";
import { queryClient } from "../../../foundation/rest/queryClient";
import type { EventDetails } from "../../../sports/live/eventDetails";
import { eventQuery } from "../../../sports/sportsbook/events";
import { acceptHigherOdds, handleOddsUpdateMessages, type OddsUpdate, takeEventDetails } from "../changes/odds";
import type { ProducerStatus } from "../slip";
import { SBK_BETSLIP_LOG_TAG } from "../vocabulary";
import { getOddsChangeIndicatorTimeout } from "./oddsChangeTimer";
import type { SlipAccess } from "./slipAccess";

/** The event as the query cache or the service has it; undefined when it can't be read. */
async function getEventDetails(eventId: string) {
  try {
    return await queryClient.fetchQuery(eventQuery(eventId));
  } catch (error) {
    logger.warn(SBK_BETSLIP_LOG_TAG, `Failed to fetch event ${eventId}`, error);
  }
}

/** What the live feeds change, and what the user does about it. */
export const oddsActions = (slip: SlipAccess, updateSgpOdds: () => Promise<void>) => ({
  handleOddsUpdateMessages(updates: readonly OddsUpdate[]) {
    const { didStatusChange, ...changes } = handleOddsUpdateMessages(slip.get(), updates);
    const oddsChangeTimeout = getOddsChangeIndicatorTimeout(slip, changes.oddsChanges, slip.get().sgpOddsChanges);
    slip.set({ ...changes, oddsChangeTimeout });
    // The combination may hold other selections now.
    if (didStatusChange) void updateSgpOdds();
  },
  acceptAllOddsChanges() {
    clearTimeout(slip.get().oddsChangeTimeout ?? undefined);
    slip.set({ oddsChanges: {}, sgpOddsChanges: {}, oddsChangeTimeout: null });
  },
  clearOddsChanges: () => slip.set({ oddsChanges: {}, sgpOddsChanges: {} }),
  clearHigherOddsChanges: () => slip.set(acceptHigherOdds),
  clearClosedSelections: () => slip.set({ closedSelections: [] }),
  updateProducerStatus: (producerStatus: ProducerStatus) => slip.set({ producerStatus }),
  handleMatchUpdateMessage: (details: EventDetails) => slip.set((state) => takeEventDetails(state, [details])),
  async updateAllEventDetails() {
    const events = await Promise.all(slip.get().eventOrder.map(getEventDetails));
    const details = events.flatMap((event) => (event?.event_details ? { ...event.event_details, id: event.id } : []));
    slip.set((state) => takeEventDetails(state, details));
  },
});
