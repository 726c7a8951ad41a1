export type DonutPart = { value: number; color: string };

/** What is drawn of a part that the gap would swallow: its round ends make a dot of it. */
const DOT = 0.01;

/**
 * The arcs of a ring, as lengths along it, clockwise from twelve o'clock. Each ends where its part ends and begins a gap
 * after the part before it. The gap grows with the number of parts; a single part has none.
 */
export function donutSegments(parts: readonly DonutPart[], radius: number, gap: number) {
  const shown = parts.filter(({ value }) => value !== 0);
  const total = shown.reduce((sum, { value }) => sum + value, 0);
  const ring = 2 * Math.PI * radius;
  const fullGap = gap * (shown.length - 1);
  let end = 0;
  return shown.map(({ value, color }) => {
    const share = (value / total) * ring;
    end += share;
    const length = Math.max(share - fullGap, DOT);
    return { color, start: end - length, length };
  });
}
