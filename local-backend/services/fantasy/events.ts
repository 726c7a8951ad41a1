import { toAsyncIterator } from "../../core/asyncIterator.ts";
import { clock } from "../../core/clock.ts";
import { events, findEvent, isUpcomingOrLive, onMarketUpdate } from "../../world/picks/events.ts";
import { topTen, trending } from "../../world/picks/highlights.ts";
import type * as Api from "../../world/picks/schema.ts";

const findEvents = (ids: readonly string[]) => events.filter(({ id }) => ids.includes(id));

const subscribeToMarkets = (field: string, eventIds: readonly string[]) =>
  toAsyncIterator((report) =>
    onMarketUpdate((event, markets) => {
      if (eventIds.includes(event.id)) report({ [field]: markets });
    }),
  );

export const query = {
  getUpcomingEventsV2: ({ league }: Api.QueryGetUpcomingEventsV2Args) =>
    events.filter((event) => isUpcomingOrLive(event) && (!league || event.league === league)),
  getUpcomingEventsByIdsV2: ({ ids }: Api.QueryGetUpcomingEventsByIdsV2Args) =>
    findEvents(ids).filter(isUpcomingOrLive),
  getEventsByIdsV2: ({ ids }: Api.QueryGetEventsByIdsV2Args) => findEvents(ids),
  getEventByIdV2: ({ id }: Api.QueryGetEventByIdV2Args) => findEvent(id),
  getTopTenPlayersData: topTen,
  getUpcomingLobbyEventsV2: trending,
  simulateEvent: ({ playsStep, timeStep }: Api.QuerySimulateEventArgs) => {
    // The next tick lets the games progress by the time that the clock has moved.
    clock.move(timeStep * 1000);
    clock.tick(playsStep);
    return true;
  },
};

export const subscription = {
  notifyOnMarketForEvents: ({ eventIds }: Api.SubscriptionNotifyOnMarketForEventsArgs) =>
    subscribeToMarkets("notifyOnMarketForEvents", eventIds),
  notifyOnMarketForEvent: ({ eventId }: Api.SubscriptionNotifyOnMarketForEventArgs) =>
    subscribeToMarkets("notifyOnMarketForEvent", [eventId]),
};
