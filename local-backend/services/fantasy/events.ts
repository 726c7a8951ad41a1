import { listen } from "../../core/listen.ts";
import { events, findEvent, isUpcoming, onMarketUpdate } from "../../world/picks/events.ts";
import { topTen, trending } from "../../world/picks/highlights.ts";
import type * as Api from "../../world/picks/schema.ts";

const eventsOf = (ids: readonly string[]) => events.filter(({ id }) => ids.includes(id));

export const query = {
  getUpcomingEventsV2: ({ league }: Api.QueryGetUpcomingEventsV2Args) =>
    events.filter((event) => isUpcoming(event) && (!league || event.league === league)),
  getUpcomingEventsByIdsV2: ({ ids }: Api.QueryGetUpcomingEventsByIdsV2Args) => eventsOf(ids).filter(isUpcoming),
  getEventsByIdsV2: ({ ids }: Api.QueryGetEventsByIdsV2Args) => eventsOf(ids),
  getEventByIdV2: ({ id }: Api.QueryGetEventByIdV2Args) => findEvent(id),
  getTopTenPlayersData: topTen,
  getUpcomingLobbyEventsV2: trending,
};

export const subscription = {
  notifyOnMarketForEvents: ({ eventIds }: Api.SubscriptionNotifyOnMarketForEventsArgs) =>
    listen((tell) =>
      onMarketUpdate((event, markets) => {
        if (eventIds.includes(event.id)) tell({ notifyOnMarketForEvents: markets });
      }),
    ),
};
