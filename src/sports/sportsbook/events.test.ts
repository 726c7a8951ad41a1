import { renderHook, waitFor } from "@testing-library/react-native";
import { anEvent } from "../../../local-backend/world/sportsbook/records.ts";
import { queryClient, RestQueryClientProvider } from "../../foundation/rest/queryClient";
import { useEventDetailsCache } from "../live/useEventDetailsCache";
import { eventKeys, featuredLeagueKeys } from "./eventKeys";
import { getEvent, getEvents, useEvent } from "./events";

afterEach(() => queryClient.clear());

const category = { id: "7", type: "game_lines" };
/** Mocks the service. Returns a function that lists the paths of the requests. */
const mockService = (data: unknown) => {
  const fetch = jest.fn(async (_address: string) => Response.json({ data }));
  globalThis.fetch = fetch as never;
  return () => fetch.mock.calls.map(([address]) => address.split("/api/v3").at(-1));
};

test("requests use the right URLs and update the cached event details", async () => {
  const getEventRequests = mockService(
    anEvent({ id: "1", status: "LIVE", event_details: { id: "x", status: "OLD", home_score: 3 } }),
  );
  await getEvent("1");
  await getEvent("12");
  expect(getEventRequests()).toEqual(["/events/1?test=true", "/events/12"]); // "1" is the service's own test event.
  // The event's id and status replace those of its details.
  expect(useEventDetailsCache.getState().eventDetails["1"]).toEqual({ id: "1", status: "LIVE", home_score: 3 });

  const getListRequests = mockService([]);
  await getEvents({ leagueId: "5" });
  await getEvents({ leagueId: "5", live: true, limit: 0 });
  await getEvents({ leagueId: "5", live: false });
  expect(getListRequests()).toEqual([
    "/events?league_ids=5&limit=200",
    "/events?league_ids=5&limit=0&live=1",
    "/events?league_ids=5&limit=200",
  ]);
});

test.each([
  ["a league's list", eventKeys.byLeague({ leagueId: "5" })],
  ["a featured league", featuredLeagueKeys.eventsByLeague("5")],
])("an event of %s shows before its own response arrives", async (_, key) => {
  const listed = anEvent({ id: "8", status: "LIVE", market_categories: [category] });
  const finished = { ...listed, status: "FINISHED" };
  queryClient.setQueryData(key, { data: [listed] });
  mockService(finished);
  const shown: unknown[] = [];
  await renderHook(() => shown.push(useEvent("8").data), { wrapper: RestQueryClientProvider });
  await waitFor(() => expect(shown.at(-1)).toEqual(finished));
  // A list's categories may be incomplete, so they aren't shown.
  expect(shown[0]).toEqual({ ...listed, market_categories: [] });
});
