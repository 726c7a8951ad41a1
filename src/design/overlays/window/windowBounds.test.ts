import { findLandingCorner, getFloatingWindowBounds } from "./windowBounds";

type Point = { x: number; y: number };

const phone = { width: 390, height: 844, insets: { top: 47, bottom: 34 } };
const { size, cornerBounds } = getFloatingWindowBounds(phone, { isSmall: true, contentHeight: 170 });
const { left, right, top, bottom } = cornerBounds;
const middle = { x: (left + right) / 2, y: (top + bottom) / 2 };

test("the small window's size, and where its top left corner can be", () => {
  expect({ size, cornerBounds }).toEqual({
    size: { width: 249, height: 200 },
    cornerBounds: { left: 16, right: 125, top: 107, bottom: 534 },
  });
});

test.each<[released: string, from: Point, velocity: Point, corner: Point]>([
  ["dropped in the middle", middle, { x: 0, y: 0 }, { x: left, y: top }],
  ["thrown to the right", middle, { x: 100, y: 0 }, { x: right, y: top }],
  ["thrown down from the top", { x: right, y: top }, { x: 0, y: 1500 }, { x: right, y: bottom }],
  ["thrown too softly", { x: right, y: top }, { x: 0, y: 1000 }, { x: right, y: top }],
  ["thrown far out", middle, { x: -9000, y: 9000 }, { x: left, y: bottom }],
])("a window %s lands in the expected corner", (_, from, velocity, corner) => {
  expect(findLandingCorner(cornerBounds, from, velocity)).toEqual(corner);
});
