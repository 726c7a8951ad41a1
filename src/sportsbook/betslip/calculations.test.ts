import { generateSgpOddsId, roundToTwoDecimals, summarySentencesConjunctor } from "./calculations";

test("the ids in the key of same-game odds are sorted as text, not as numbers", () =>
  expect(generateSgpOddsId(["3", "20"], "100")).toBe("100-20-3"));

test.each([
  [1.005, 1.01],
  [0.125, 0.13],
  [2.675, 2.68],
  [1.2649999999999997, 1.26],
  [1e-9, 0],
  [3e21, 3e21],
])("odds of %p are rounded to %p", (odds, rounded) => expect(roundToTwoDecimals(odds)).toBe(rounded));

test.each([
  [[], ""],
  [["A"], "A"],
  [["A", "B"], "A & B"],
  [["A", "B", "C"], "A, B & C"],
])("%p is joined to %p", (sentences, text) => expect(summarySentencesConjunctor(sentences)).toBe(text));
