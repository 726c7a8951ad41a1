import { donutSegments } from "./DonutChart";

const RADIUS = 100 / (2 * Math.PI); // a ring 100 long

test.each<[string, number[], number[][]]>([
  ["one part is a whole ring", [0, 7, 0], [[0, 100]]],
  [
    "each part ends at its share",
    [25, 0, 75],
    [
      [4, 21],
      [29, 71],
    ],
  ],
  [
    "a part that the gap would swallow is a dot at its end",
    [2, 98],
    [
      [1.99, 0.01],
      [6, 94],
    ],
  ],
  ["no arcs without values", [0, 0], []],
])("%s", (_, values, arcs) => {
  const segments = donutSegments(
    values.map((value) => ({ value, color: "red" })),
    RADIUS,
    4,
  );
  expect(segments.map(({ start, length }) => [start, length].map((part) => Number(part.toFixed(6))))).toEqual(arcs);
});
