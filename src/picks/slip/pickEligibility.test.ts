import { aValidation, roomFor } from "../../../local-backend/world/picks/records.ts";
import { aPick, dynamicRule, perfectRule } from "./fixtures";
import { getPickEligibility, getPlayerEligibility, type PickEligibility } from "./pickEligibility";
import { type BetSlipPick, getLineupKey } from "./picks";
import { noValidations } from "./validations";

const rules = [dynamicRule, perfectRule];
const six = ["a", "b", "c", "d", "e", "f"].map((player) => aPick(player));
const anchor = (player: string) => aPick(player, { type: "ANCHOR" });

/** A slip whose validation allows this many more lines of a type. */
function validated(betslip: BetSlipPick[], ...remaining: Parameters<typeof roomFor>) {
  const betValidation = aValidation({ remaining: [roomFor(...remaining)] });
  const PERFECT = { ...noValidations.PERFECT, betValidation };
  const validationData = { ...noValidations, PERFECT };
  return { betslip, validationData, judged: { lineup: getLineupKey(betslip), amount: 0, currency: "USD" as const } };
}
const unvalidated = (...betslip: BetSlipPick[]) => ({ betslip, validationData: noValidations });

test.each<[string, BetSlipPick, ReturnType<typeof unvalidated>, PickEligibility]>([
  ["the first", aPick("a"), unvalidated(), "fits"],
  ["the seventh", aPick("g"), unvalidated(...six), "lineup full"],
  ["the other side of one in a full lineup", { ...aPick("a"), outcome: "LESS" }, unvalidated(...six), "fits"],
  ["the second anchor", anchor("b"), unvalidated(anchor("a")), "type full"],
  ["an anchor in place of the player's regular line", anchor("a"), unvalidated(...six), "fits"],
  ["a type that no entry takes", aPick("a", { type: "BOOSTED" }), unvalidated(), "type full"],
  ["a player of another game", aPick("a", {}, "e2"), unvalidated(aPick("a")), "picked in another game"],
  ["a pick beyond the validation's limit", aPick("b"), validated([aPick("a")], "REGULAR", 0), "lineup full"],
  ["a pick that only the validation allows", anchor("b"), validated([anchor("a")], "ANCHOR", 1), "fits"],
  [
    "a pick when the validation is for another lineup",
    aPick("c"),
    { ...validated([aPick("a")], "REGULAR", 0), betslip: [aPick("b")] },
    "fits",
  ],
])("whether the slip takes %s", (_, pick, slip, eligibility) =>
  expect(getPickEligibility(pick, slip, rules)).toBe(eligibility),
);

test("the card of a picked player always opens, others only if there is room", () => {
  const eligibilities = (slip: ReturnType<typeof unvalidated>, known = rules) =>
    [aPick("a"), aPick("a", {}, "e2"), aPick("g")].map((id) => getPlayerEligibility(id, slip, known));
  expect(eligibilities(unvalidated(...six))).toEqual(["fits", "lineup full", "lineup full"]);
  expect(eligibilities(unvalidated(aPick("a")))).toEqual(["fits", "picked in another game", "fits"]);
  expect(eligibilities(unvalidated(aPick("a")), [])).toEqual(["fits", "rules unknown", "rules unknown"]);
});
