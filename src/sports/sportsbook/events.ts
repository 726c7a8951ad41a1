import { queryOptions, useQuery } from "@tanstack/react-query";
import { cacheControlHeader } from "../../device/platform/platform";
import { EventsSchema, OneEventSchema, type TeamSchema } from "../../foundation/responses/events";
import { type Fields, type Path, path } from "../../foundation/rest/fields";
import { morvaneSportsbook } from "../../foundation/rest/morvane";
import { queryClient } from "../../foundation/rest/queryClient";
import type { Infer } from "../../foundation/rest/schema";
import type { EventDetails } from "../live/eventDetails";
import { useEventDetailsCache } from "../live/useEventDetailsCache";
import { eventKeys, featuredLeagueKeys } from "./eventKeys";

export type SbkTeam = Infer<typeof TeamSchema>;

/** An event as the sportsbook's service delivers it. */
export type SbkEvent = Infer<typeof OneEventSchema>["data"];
export type SbkMarketCategory = SbkEvent["market_categories"][number];

/** An event without its markets, as a placed bet contains it. */
export type SbkGame = Omit<SbkEvent, "is_sgp_enabled" | "market_categories">;

/** Returns the details of an event for `useEventDetailsCache`. */
const toLiveDetails = ({ id, status, event_details }: SbkEvent): EventDetails => ({
  ...event_details,
  id,
  status,
});

/** The service expects this parameter for its own test event. */
export const getTestEventParams = (eventId: string) => (eventId === "1" ? { test: true } : undefined);

export async function getEvent(eventId: string, service = morvaneSportsbook): Promise<SbkEvent> {
  const { data } = await service.get(path`/events/${eventId}`, OneEventSchema, {
    query: getTestEventParams(eventId),
    headers: cacheControlHeader,
  });
  useEventDetailsCache.getState().actions.populate([toLiveDetails(data)]);
  return data;
}

type EventsRequest = { leagueId: string; live?: boolean; limit?: number };

async function readEvents(address: Path, query?: Fields) {
  const result = await morvaneSportsbook.get(address, EventsSchema, { query, headers: cacheControlHeader });
  useEventDetailsCache.getState().actions.populate(result.data.map(toLiveDetails));
  return result;
}

/** Returns the events of a league, or only the live ones. */
export const getEvents = ({ leagueId, live, limit = 200 }: EventsRequest) =>
  readEvents(path`/events`, { league_ids: leagueId, limit, live: live ? 1 : undefined });

const getFeaturedEvents = () => readEvents(path`/events/featured`);

export const featuredEventsQuery = { queryKey: eventKeys.featured(), queryFn: getFeaturedEvents };

/** Returns the event from a list that was read earlier. A list's market categories may be incomplete. */
function findListedEvent(eventId: string): SbkEvent | undefined {
  for (const queryKey of [featuredLeagueKeys.events(), eventKeys.list()]) {
    for (const [, list] of queryClient.getQueriesData<{ data?: SbkEvent[] }>({ queryKey })) {
      const listed = list?.data?.find(({ id }) => id === eventId);
      if (listed) return { ...listed, market_categories: [] };
    }
  }
}

export const eventQuery = (eventId: string) =>
  queryOptions({
    queryKey: eventKeys.byId(eventId),
    queryFn: () => getEvent(eventId),
    placeholderData: () => findListedEvent(eventId),
  });

/** Returns the data from a list, if any, until the response has arrived. */
export const useEvent = (eventId: string, enabled = true) => useQuery({ ...eventQuery(eventId), enabled });
