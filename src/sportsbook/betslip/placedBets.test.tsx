import { act, renderHook } from "@testing-library/react-native";
import { aBet, aBetEvent } from "../../../local-backend/world/sportsbook/records.ts";
import * as realtime from "../../foundation/realtime/WebsocketProvider";
import { inApp } from "../../frame/renderInApp";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import type { PlacedBet } from "./placedBets";
import { usePollUntilSettled } from "./placedBets";

test("a bet is polled from the end of a game until its leg in it is settled", async () => {
  jest.useFakeTimers();
  const refetch = jest.fn();
  const withResult = (result: "PENDING" | "WON") =>
    aBet({ events: [aBetEvent("100", result), aBetEvent("200", "PENDING")] });
  const { rerender } = await renderHook((bet: PlacedBet) => usePollUntilSettled([bet], refetch), {
    wrapper: inApp(),
    initialProps: withResult("PENDING"),
  });
  const countFetchesInOneMinute = async () => {
    refetch.mockClear();
    await act(async () => jest.advanceTimersByTime(60_000));
    return refetch.mock.calls.length;
  };
  expect(await countFetchesInOneMinute()).toBe(0);
  await act(async () => useEventDetailsCache.setState({ eventDetails: { 100: { status: "FINISHED" } } }));
  expect(await countFetchesInOneMinute()).toBe(4); // every 15 seconds
  await rerender(withResult("WON"));
  expect(await countFetchesInOneMinute()).toBe(0);
  jest.useRealTimers();
});

test("bets are refetched when the realtime connection is back, because a game may have ended in the meantime", async () => {
  const refetch = jest.fn();
  const connection = jest.spyOn(realtime, "useWebsocket");
  const setConnected = (connected: boolean) => connection.mockReturnValue({ connected, authenticated: false });
  setConnected(false);
  const { rerender } = await renderHook(() => usePollUntilSettled([aBet()], refetch), { wrapper: inApp() });
  expect(refetch).not.toHaveBeenCalled();
  setConnected(true);
  await rerender(undefined);
  expect(refetch).toHaveBeenCalledTimes(1);
});
