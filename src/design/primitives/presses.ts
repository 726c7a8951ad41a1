import { useLayoutEffect, useRef } from "react";
import type { GestureResponderEvent } from "react-native";
import { pulse } from "../../device/haptics/haptics";
import type { HapticPulse } from "../../device/haptics/types";

/** How long content must be visible before a press on it counts, in ms. Users can't read and press faster. */
const SEEN_AFTER = 300;

// Times come from `performance.now()`: after a phone sets its clock back, wall-clock times would reject every press.
let rowsMovedAt = Number.NEGATIVE_INFINITY;
/** Identifies the element that was touched last. */
let pressed: object | undefined;

/**
 * Makes `useSeenPress` ignore presses right after a list's rows have moved, because the finger may hit another row than
 * the one aimed at. Pass a value that changes with the rows, but not when the user expands or collapses some.
 */
export function useTrackMovedRows(rows: unknown) {
  const previousRows = useRef(rows);
  useLayoutEffect(() => {
    if (previousRows.current !== rows) rowsMovedAt = performance.now();
    previousRows.current = rows;
  }, [rows]);
}

/**
 * Whether a pointer caused the press. Browsers send a click to the element under the finger when it lifts, even if it
 * came down on another one. Screen readers click without touching first, with a `detail` of 0.
 */
const isByFinger = ({ nativeEvent }: GestureResponderEvent) => "detail" in nativeEvent && nativeEvent.detail !== 0;

/**
 * Handles presses on content that can be replaced under the finger, as in a recycling list. A press counts only if the
 * content was visible for a moment before the finger came down and is still there when it lifts. `take` receives what
 * `read` returned when the finger came down: what the user saw.
 */
export function useDeliberatePress<Seen>(content: string, read: () => Seen, take: (seen: Seen) => void) {
  const shownContent = useRef({ content, since: Number.NEGATIVE_INFINITY });
  const pressStart = useRef<{ content: string; seen: Seen } | "refused">(undefined);
  // A layout effect runs before the new content can be pressed.
  useLayoutEffect(() => {
    if (shownContent.current.content !== content) shownContent.current = { content, since: performance.now() };
  }, [content]);

  const onPressIn = () => {
    const { content, since } = shownContent.current;
    const isSeen = performance.now() - Math.max(since, rowsMovedAt) >= SEEN_AFTER;
    pressStart.current = isSeen ? { content, seen: read() } : "refused";
    pressed = pressStart;
  };
  const onPress = (event: GestureResponderEvent) => {
    if (pressed !== pressStart) pressStart.current = undefined;
    if (!pressStart.current && !isByFinger(event)) onPressIn();
    const start = pressStart.current;
    pressStart.current = undefined;
    if (start && start !== "refused" && start.content === shownContent.current.content) take(start.seen);
  };
  // Without the delay of 0, browsers call `onPressIn` 50 ms late.
  return { delayPressIn: 0, onPressIn, onPress };
}

export const triggerHapticFeedback = (type?: HapticPulse) => pulse(type || "impactMedium");
