import {
  calculatePayout,
  generateSgpOddsId,
  getComboBetType,
  getComboOdds,
  getSubmittedNotAddedSelections,
  isBetValid,
  roundToTwoDecimals,
  summarySentencesConjunctor,
} from "./calculations";
import { aSlip, withStake } from "./fixtures";
import type { SbkBetSlipState } from "./slip";

const twoOfOne = [{ id: "20" }, { id: "3" }];
const key = generateSgpOddsId(["3", "20"], "100");
const other = { id: "7", eventId: "200", odds: 1.91 };

test("the key of same-game odds is sorted as text", () => expect(key).toBe("100-20-3"));

test.each<[string, SbkBetSlipState, string, number, number]>([
  ["nothing", aSlip([]), "SGP", 1, 1],
  ["one selection", aSlip([{ id: "1", odds: 1.5 }]), "SGP", 1.5, 1.5],
  ["two events", aSlip([{ id: "1", odds: 1.5 }, other]), "PARLAY", 2.87, 2.87],
  ["a changed price", aSlip([{ id: "1", odds: 1.6 }, other], { oddsChanges: { 1: 1.5 } }), "PARLAY", 3.06, 2.87],
  ["a closed selection", aSlip([{ id: "1", status: "SUSPENDED" }, other]), "SGP", 1.91, 1.91],
  ["one event without odds yet", aSlip(twoOfOne), "SGP", 1, 1],
  ["one event", aSlip(twoOfOne, { sgpOdds: { [key]: 3.4 }, sgpOddsChanges: { [key]: 3.1 } }), "SGP", 3.4, 3.1],
  ["both", aSlip([other, ...twoOfOne], { sgpOdds: { [key]: 3.4 } }), "SGP+", 6.49, 6.49],
  ["selections that conflict", aSlip([other, ...twoOfOne], { sgpOdds: { [key]: false } }), "SGP+", 1.91, 1.91],
])("a combination of %s", (_, slip, type, odds, previousOdds) => {
  expect([getComboBetType(slip), getComboOdds(slip), getComboOdds(slip, true)]).toEqual([type, odds, previousOdds]);
});

test.each([
  [1.005, 1.01],
  [0.125, 0.13],
  [2.675, 2.68],
  [1.2649999999999997, 1.26],
  [1e-9, 0],
  [3e21, 3e21],
])("odds of %p are rounded to %p", (odds, rounded) => expect(roundToTwoDecimals(odds)).toBe(rounded));

const single = (odds: number, changes: Partial<SbkBetSlipState> = {}) =>
  withStake(aSlip([{ id: "1", odds }], changes), "1", 10);
const combo = (first: number, changes: Partial<SbkBetSlipState> = {}) =>
  withStake(
    aSlip(
      [
        { id: "1", odds: first },
        { ...other, odds: 2 },
      ],
      changes,
    ),
    "COMBO",
    10,
  );

test.each<[string, SbkBetSlipState, number, boolean]>([
  ["cash", single(2.5), 25, true],
  ["free money", single(2.5, { useKivoBucks: true }), 15, true],
  ["odds that no cent fits", single(1.0005), 10.01, true],
  ["the highest odds", combo(149.5), 2990, true],
  ["odds beyond the highest", combo(149.51), 2990.2, false],
  ["the highest odds with free money", combo(150, { useKivoBucks: true }), 2990, true],
  ["a service that keeps no prices up to date", single(2, { producerStatus: "DOWN" }), 20, false],
  ["a suspended option", withStake(aSlip([{ id: "1", status: "SUSPENDED" }]), "1", 1), 2, false],
  ["an option with an unknown status", withStake(aSlip([{ id: "1", status: "SETTLED" }]), "1", 1), 2, false],
  ["a withdrawn market", withStake(aSlip([{ id: "1", published: false }]), "1", 1), 2, false],
  [
    "a combination left with one selection by a conflict",
    withStake(aSlip([other, ...twoOfOne], { sgpOdds: { [key]: false } }), "COMBO", 1),
    1.91,
    false,
  ],
])("a bet with %s", (_, slip, payout, isValid) => {
  const [bet] = Object.values(slip.bets);
  if (!bet) throw new Error("The slip has no bet");
  expect([calculatePayout(bet, slip), isBetValid(bet, slip)]).toEqual([payout, isValid]);
});

test.each([
  [[], ""],
  [["A"], "A"],
  [["A", "B"], "A & B"],
  [["A", "B", "C"], "A, B & C"],
])("%p reads %p", (sentences, text) => expect(summarySentencesConjunctor(sentences)).toBe(text));

test("what was placed and is no longer on the slip is found, in its order", () => {
  const placed = { ...aSlip([{ id: "30" }, { id: "4" }, { id: "5" }]), singlesBets: [], submittedBets: {} };
  const missing = getSubmittedNotAddedSelections(aSlip([{ id: "4" }]).selections, placed);
  expect(missing.map(({ option, market }) => [option.id, market.id])).toEqual([
    ["30", "300"],
    ["5", "50"],
  ]);
});
