import { renderHook, waitFor } from "@testing-library/react-native";
import * as picks from "../../../local-backend/world/picks/records.ts";
import { anEvent } from "../../../local-backend/world/sportsbook/records.ts";
import { queryClient, RestQueryClientProvider } from "../../foundation/rest/queryClient";
import type { EventV2 } from "./events";
import { useLiveGamePeriod } from "./livePeriod";

afterAll(() => queryClient.clear());

test("a live fantasy event gets its period from its sportsbook event", async () => {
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
});
