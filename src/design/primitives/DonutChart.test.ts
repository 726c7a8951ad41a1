import { donutSegments } from "./DonutChart";

const RADIUS = 100 / (2 * Math.PI); // the ring is 100 long, so that lengths are percentages
const GAP = 4;

test.each<[name: string, values: number[], arcs: [start: number, length: number][]]>([
  ["a single part is a whole ring", [0, 7, 0], [[0, 100]]],
  [
    "each part ends where its share of the ring ends, and starts after the gap",
    [25, 0, 75],
    [
      [4, 21],
      [29, 71],
    ],
  ],
  [
    "a part shorter than the gap becomes a dot",
    [2, 98],
    [
      [1.99, 0.01],
      [6, 94],
    ],
  ],
  ["parts without a value have no arc", [0, 0], []],
])("%s", (_, values, arcs) => {
  const segments = donutSegments(
    values.map((value) => ({ value, color: "red" })),
    RADIUS,
    GAP,
  );
  expect(segments.map(({ start, length }) => [start, length].map((distance) => Number(distance.toFixed(6))))).toEqual(
    arcs,
  );
});
