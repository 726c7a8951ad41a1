/*
 * Renders a text and hands its lines to `onLines` after mount and after each layout, read from the
 * rectangles that the browser gives for the words.
 */
import { type ComponentRef, useEffectEvent, useLayoutEffect, useRef } from "react";
import type { Text as PlatformText } from "react-native";
import { Text } from "../../primitives/Text";
import type { MeasuredTextProps } from "./types";

/** Returns the lines of a text-only element, including clamped ones. */
function getLines(element: Element) {
  const text = element.firstChild;
  if (!(text instanceof globalThis.Text)) return [];
  const lines: { text: string; top: number }[] = [];
  const range = document.createRange();
  // Each match keeps its trailing whitespace, so the words of a line join back into its text.
  for (const { 0: word, index } of text.data.matchAll(/\S+\s*/g)) {
    range.setStart(text, index);
    range.setEnd(text, index + word.length);
    const [rect] = range.getClientRects();
    if (!rect) continue;
    const line = lines.at(-1);
    // With a word height of 20, a top 9 lower stays on the line and one 10 lower starts the next.
    if (line && rect.top - line.top < rect.height / 2) line.text += word;
    else lines.push({ text: word, top: rect.top });
  }
  return lines.map((line) => line.text);
}

/** Browsers don't report lines, so the position of each word tells where they break. */
export function MeasuredText({ onLines, ...props }: MeasuredTextProps) {
  const ref = useRef<ComponentRef<typeof PlatformText>>(null);
  const measure = useEffectEvent(() => {
    const lines = ref.current ? getLines(ref.current as unknown as Element) : [];
    // An empty result is held back, so the callback never gets an empty list.
    if (lines.length > 0) onLines(lines);
  });
  useLayoutEffect(() => measure(), []);
  return <Text {...props} ref={ref} onLayout={() => measure()} />;
}
