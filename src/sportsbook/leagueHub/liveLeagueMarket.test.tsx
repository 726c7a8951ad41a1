import { act } from "@testing-library/react-native";
import { aLeague, anEvent } from "../../../local-backend/world/sportsbook/records.ts";
import * as subscriptions from "../../foundation/realtime/subscriptions";
import { queryClient } from "../../foundation/rest/queryClient";
import { renderInApp } from "../../frame/renderInApp";
import { eventsQuery, leagueQuery } from "../markets/catalogue";
import { LiveLeagueMarket } from "./LiveLeagueMarket";

jest.mock("./LeagueMarketLayouts", () => ({ LeagueEventListMarketLayout: () => null }));

afterAll(() => queryClient.clear());

const listedGame = "1";
/** Stays unlisted, because the requests fail. */
const unlistedGame = "2";

test("the live games are refetched once each time a game of the league begins, ends or resumes", async () => {
  globalThis.fetch = async () => {
    throw new Error("no connection");
  };
  queryClient.setQueryData(leagueQuery("5").queryKey, { data: aLeague({ id: "5" }) });
  queryClient.setQueryData(eventsQuery({ leagueId: "5", live: true }).queryKey, {
    data: [anEvent({ id: listedGame })],
  });
  const listeners = new Set<(message: unknown) => void>();
  jest.spyOn(subscriptions, "useSubscribePublic").mockImplementation((_channel, _params, messageName, onMessage) => {
    if (messageName === "match_update") listeners.add(onMessage);
  });
  const refetchLeagues = jest.fn(async () => {});
  await renderInApp(<LiveLeagueMarket leagueId="5" refetchLeagues={refetchLeagues} />);

  const countRefetches = async (id: string, status: string) => {
    refetchLeagues.mockClear();
    const [latest] = [...listeners].slice(-1);
    await act(async () => latest?.({ id, status }));
    return refetchLeagues.mock.calls.length;
  };
  expect(await countRefetches(listedGame, "live")).toBe(0);
  expect(await countRefetches(listedGame, "FINISHED")).toBe(1);
  expect(await countRefetches(unlistedGame, "live")).toBe(1);
  expect(await countRefetches(unlistedGame, "live")).toBe(0);
  expect(await countRefetches(unlistedGame, "INTERRUPTED")).toBe(0);
  expect(await countRefetches(unlistedGame, "live")).toBe(1);
});
