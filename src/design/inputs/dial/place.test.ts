import { centredIndex } from "./place";

test.each<[where: string, offset: number, index: number]>([
  ["at rest on an item", 320, 5],
  ["nearer to the item before", 95, 1],
  ["nearer to the item after", 97, 2],
  ["dragged beyond the first", -80, 0],
  ["dragged beyond the last", 900, 9],
])("%s", (_, offset, index) => expect(centredIndex(offset, 10)).toBe(index));
