import { PlatformConfig } from "@shopify/flash-list/dist/native/config/PlatformHelper";
import { useRecyclerViewController as useLibraryController } from "@shopify/flash-list/dist/recyclerview/hooks/useRecyclerViewController";
import { useRef, useState } from "react";

/** How often a list may render again after one change of its data. Usually once is enough. */
const MAX_RENDERS = 5;

/** How long phones may still report offsets from before a correction, in ms. The library waits as long after its own. */
const EVENT_DELAY = 100;

/** Whether a change of the data should leave the visible rows in place. At its start, a list shows its new first rows. */
const shouldHoldRows = (list) =>
  !list.props.horizontal &&
  list.hasStableDataKeys() &&
  list.shouldMaintainVisibleContentPosition() &&
  list.getAbsoluteLastScrollOffset() > 0;

/**
 * Keeps in place what the user reads when rows above it leave the list. The library tries this with the first visible row alone. But that
 * may leave the list too, or the library loses it because as many rows have moved up from the next page, so that the list is as long as
 * before. This holds all visible rows instead. Other changes, such as rows that grow, remain with the library.
 */
export function useRecyclerViewController(list, ref, scrollView, scrollAnchor) {
  const controller = useLibraryController(list, ref, scrollView, scrollAnchor);
  const [, render] = useState();
  const { data } = list.props;
  const { current: state } = useRef({ data, drawnRows: [], heldRows: undefined, renders: 0 });

  if (data !== state.data) {
    state.data = data;
    state.renders = 0;
    // If the last change hasn't been laid out yet, its rows are still those that the user sees.
    if (shouldHoldRows(list)) state.heldRows ??= state.drawnRows.filter(isVisible);
  }

  function isVisible({ y, height }) {
    const offset = list.getLastScrollOffset();
    return y + height > offset && y < offset + list.getWindowSize().height;
  }

  /** Returns how far the held rows have moved. Some may have changed places, so the one counts that has moved least. */
  function measureMove() {
    const moves = state.heldRows.flatMap(({ key, y }) => {
      const index = data?.findIndex((_, dataIndex) => list.getDataKey(dataIndex) === key) ?? -1;
      return index < 0 ? [] : [list.getLayout(index).y - y];
    });
    return moves.sort((a, b) => Math.abs(a) - Math.abs(b))[0] ?? 0;
  }

  /** Scrolls in the frame in which the rows move. Returns whether that draws other rows. */
  function scrollBy(distance) {
    const offset = list.getAbsoluteLastScrollOffset() + distance;
    if (PlatformConfig.supportsOffsetCorrection) {
      scrollAnchor.current?.scrollBy(distance);
      list.ignoreScrollEvents = true;
      setTimeout(() => {
        list.ignoreScrollEvents = false;
      }, EVENT_DELAY);
    } else scrollView.current?.scrollTo({ y: offset, animated: false });
    return list.updateScrollOffset(offset) !== undefined;
  }

  function holdRows() {
    // The library pauses its own correction, too, while `scrollToIndex` runs or a row opens with an animation.
    if (!list.isOffsetProjectionEnabled || list.animationOptimizationsEnabled) {
      state.heldRows = undefined;
      return;
    }
    const offset = list.getAbsoluteLastScrollOffset();
    const distance = Math.max(measureMove(), -offset);
    // Phones scroll back on their own when a list becomes too short for its offset. Together with this, it would be too far.
    const scrollsBack = PlatformConfig.supportsOffsetCorrection && offset > list.getMaxScrollOffset();
    const hasMoved = Math.abs(distance) >= 1 && !scrollsBack;
    const drawsOtherRows = hasMoved && scrollBy(distance);
    if (hasMoved) controller.computeFirstVisibleIndexForOffsetCorrection(); // otherwise the library would scroll as well
    if (drawsOtherRows && state.renders < MAX_RENDERS) {
      // The other rows may be higher than estimated, and then move the held ones again.
      for (const row of state.heldRows) row.y += distance;
      state.renders += 1;
      render({});
    } else state.heldRows = undefined;
  }

  /** The library calls this whenever it has laid out the rows. */
  function applyOffsetCorrection() {
    if (state.heldRows) holdRows();
    controller.applyOffsetCorrection();
    if (state.heldRows) return;
    state.drawnRows = list
      .getEngagedIndices()
      .toArray()
      .filter((index) => index < list.getDataLength()) // a screen that comes back may have fewer rows than before
      .map((index) => ({ key: list.getDataKey(index), ...list.getLayout(index) }));
  }
  return { ...controller, applyOffsetCorrection };
}
