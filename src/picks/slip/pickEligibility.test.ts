import { aValidation, roomFor } from "../../../local-backend/world/picks/records.ts";
import { aPick, dynamicRule, perfectRule } from "./fixtures";
import { getPickEligibility, getPlayerEligibility, type PickEligibility } from "./pickEligibility";
import { type BetSlipPick, getLineupKey } from "./picks";
import { noValidations } from "./validations";

const rules = [dynamicRule, perfectRule];
const six = ["a", "b", "c", "d", "e", "f"].map((player) => aPick(player));
const anchor = (player: string) => aPick(player, { type: "ANCHOR" });

/** A slip of which the service has said how many lines of each type it still takes. */
function judged(betslip: BetSlipPick[], ...remaining: Parameters<typeof roomFor>) {
  const betValidation = aValidation({ remaining: [roomFor(...remaining)] });
  const PERFECT = { ...noValidations.PERFECT, betValidation };
  const validationData = { ...noValidations, PERFECT };
  return { betslip, validationData, judged: { lineup: getLineupKey(betslip), amount: 0, currency: "USD" as const } };
}
const unjudged = (...betslip: BetSlipPick[]) => ({ betslip, validationData: noValidations });

test.each<[string, BetSlipPick, ReturnType<typeof unjudged>, PickEligibility]>([
  ["the first", aPick("a"), unjudged(), "fits"],
  ["the seventh", aPick("g"), unjudged(...six), "lineup full"],
  ["the other side of one in a full lineup", { ...aPick("a"), outcome: "LESS" }, unjudged(...six), "fits"],
  ["the second anchor", anchor("b"), unjudged(anchor("a")), "type full"],
  ["an anchor in place of the player's regular line", anchor("a"), unjudged(...six), "fits"],
  ["a type that no entry takes", aPick("a", { type: "BOOSTED" }), unjudged(), "type full"],
  ["a player of another game", aPick("a", {}, "e2"), unjudged(aPick("a")), "picked in another game"],
  ["what the service has no room for", aPick("b"), judged([aPick("a")], "REGULAR", 0), "lineup full"],
  ["what only the service has room for", anchor("b"), judged([anchor("a")], "ANCHOR", 1), "fits"],
  [
    "what the service said of another lineup",
    aPick("c"),
    { ...judged([aPick("a")], "REGULAR", 0), betslip: [aPick("b")] },
    "fits",
  ],
])("a press on %s", (_, pick, slip, verdict) => expect(getPickEligibility(pick, slip, rules)).toBe(verdict));

test("the card of a picked player opens in any case, others only where there is room", () => {
  const verdicts = (slip: ReturnType<typeof unjudged>, known = rules) =>
    [aPick("a"), aPick("a", {}, "e2"), aPick("g")].map((id) => getPlayerEligibility(id, slip, known));
  expect(verdicts(unjudged(...six))).toEqual(["fits", "lineup full", "lineup full"]);
  expect(verdicts(unjudged(aPick("a")))).toEqual(["fits", "picked in another game", "fits"]);
  expect(verdicts(unjudged(aPick("a")), [])).toEqual(["fits", "rules unknown", "rules unknown"]);
});
