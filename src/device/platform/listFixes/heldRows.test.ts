import { renderHook } from "@testing-library/react-native";
import { useRecyclerViewController } from "./heldRows";

jest.mock("@shopify/flash-list/dist/native/config/PlatformHelper", () => ({
  PlatformConfig: { supportsOffsetCorrection: true }, // as on phones
}));
// The library's own correction, which would come after this one.
jest.mock("@shopify/flash-list/dist/recyclerview/hooks/useRecyclerViewController", () => ({
  useRecyclerViewController: () => ({
    applyOffsetCorrection() {},
    computeFirstVisibleIndexForOffsetCorrection() {},
  }),
}));

/** Returns how far a phone scrolls a list with rows of 100 points when its data changes. */
async function changeData({ offset, from, to }: { offset: number; from: string; to: string }) {
  const scrollBy = jest.fn();
  const list = {
    props: { data: [...from] },
    isOffsetProjectionEnabled: true,
    hasStableDataKeys: () => true,
    shouldMaintainVisibleContentPosition: () => true,
    getLastScrollOffset: () => offset,
    getAbsoluteLastScrollOffset: () => offset,
    getMaxScrollOffset: () => 1000,
    updateScrollOffset() {},
    getWindowSize: () => ({ height: 300 }),
    getDataLength: () => list.props.data.length,
    getDataKey: (index: number) => list.props.data[index],
    getLayout: (index: number) => ({ y: index * 100, height: 100 }),
    getEngagedIndices: () => ({ toArray: () => [...list.props.data.keys()] }),
  };
  const anchor = { current: { scrollBy } };
  const { result, rerender } = await renderHook(() => useRecyclerViewController(list, null, null, anchor));
  result.current.applyOffsetCorrection();
  list.props = { data: [...to] };
  await rerender(undefined);
  result.current.applyOffsetCorrection();
  return scrollBy.mock.calls.flat();
}

test("a list follows its visible rows when others leave it, but stays where the user pulls it down to refresh it", async () => {
  expect(await changeData({ offset: 350, from: "abcdefgh", to: "bcefgh" })).toEqual([-200]);
  expect(await changeData({ offset: -60, from: "abcdefgh", to: "bcefgh" })).toEqual([]);
});
