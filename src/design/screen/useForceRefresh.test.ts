import { act, renderHook } from "@testing-library/react-native";
import { useForceRefresh } from "./useForceRefresh";

test.each(["resolve", "reject"] as const)(
  "`forceRefreshing` is true until the promise of the refresh settles: %s",
  async (outcome) => {
    const refetch = Promise.withResolvers<void>();
    const { result } = await renderHook(() => useForceRefresh(() => refetch.promise));
    let refreshed: Promise<unknown> = Promise.resolve();
    await act(async () => {
      refreshed = result.current.onRefresh().catch(() => "failed");
    });
    expect(result.current.forceRefreshing).toBe(true);
    await act(async () => refetch[outcome]());
    expect(result.current.forceRefreshing).toBe(false);
    expect(await refreshed).toBe(outcome === "reject" ? "failed" : undefined);
  },
);
