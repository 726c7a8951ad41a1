import { act, renderHook } from "@testing-library/react-native";
import { aBet, aBetEvent } from "../../../local-backend/world/sportsbook/records.ts";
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
});
