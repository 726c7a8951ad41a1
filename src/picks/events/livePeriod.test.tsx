import { renderHook, waitFor } from "@testing-library/react-native";
import * as picks from "../../../local-backend/world/picks/records.ts";
import { anEvent } from "../../../local-backend/world/sportsbook/records.ts";
import * as realtime from "../../foundation/realtime/WebsocketProvider";
import { queryClient, RestQueryClientProvider } from "../../foundation/rest/queryClient";
import type { EventV2 } from "./events";
import { useLiveGamePeriod } from "./livePeriod";

afterAll(() => queryClient.clear());

test("a live fantasy event gets its period from its sportsbook event, until the connection is lost", async () => {
  const connection = jest.spyOn(realtime, "useWebsocket").mockReturnValue({ connected: false, authenticated: false });
  const sportsbookId = "77";
  const fetched = jest.fn(async (_address: string) =>
    Response.json({
      data: anEvent({
        id: sportsbookId,
        status: "LIVE",
        sport: { id: "236", name: "Ice Hockey" },
        event_details: { period_name: "THIRD_PERIOD" },
      }),
    }),
  );
  globalThis.fetch = fetched as never;
  // "PAM" is the sportsbook.
  const dataFeedSourceIds = [picks.aFeedId("5", "BET_GENIUS"), picks.aFeedId(sportsbookId, "PAM")];
  const event: EventV2 = picks.anEvent("TeamVersusEvent", { league: "NHL", dataFeedSourceIds });
  const { result, rerender } = await renderHook(useLiveGamePeriod, {
    initialProps: event,
    wrapper: RestQueryClientProvider,
  });
  expect(fetched).not.toHaveBeenCalled();
  await rerender({ ...event, status: "IN_PROGRESS" });
  await waitFor(() => expect(result.current).toBe("3rd"));
  expect(fetched.mock.calls.map(([address]) => address.split("/").at(-1))).toEqual([sportsbookId]);

  // The connection would have updated it.
  const now = Date.now();
  jest.spyOn(Date, "now").mockReturnValue(now + 120_000);
  await rerender({ ...event, status: "IN_PROGRESS" });
  expect(result.current).toBeUndefined();
  connection.mockReturnValue({ connected: true, authenticated: true });
  await rerender({ ...event, status: "IN_PROGRESS" });
  expect(result.current).toBe("3rd");
});
