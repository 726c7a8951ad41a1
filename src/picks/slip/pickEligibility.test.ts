/*
 * Checks which verdict a press on a line or on a player's card gets, for slips with and without a
 * validation from the service. Slips come from two builders: one has only the entry rules to limit
 * it, the other also carries remaining counts tied to its own lineup. Both feed the same two
 * eligibility functions, so a case differs only in its picks, rules and counts.
 */
import { aRemainingCount, aValidation } from "../../../local-backend/world/picks/records.ts";
import { aPick, dynamicRule, perfectRule } from "./fixtures";
import { getPickEligibility, getPlayerEligibility, type PickEligibility } from "./pickEligibility";
import { type BetSlipPick, getLineupKey } from "./picks";
import { noValidations } from "./validations";

const rules = [dynamicRule, perfectRule];
const fullLineup = ["a", "b", "c", "d", "e", "f"].map((player) => aPick(player));
const anchor = (player: string) => aPick(player, { type: "ANCHOR" });

/** A slip whose latest validation allows this many more lines of a type. */
function validatedSlip(betslip: BetSlipPick[], ...remaining: Parameters<typeof aRemainingCount>) {
  // The counts sit on Perfect play alone; Dynamic play keeps its entry without a validation.
  const betValidation = aValidation({ remaining: [aRemainingCount(...remaining)] });
  const PERFECT = { ...noValidations.PERFECT, betValidation };
  const validationData = { ...noValidations, PERFECT };
  // The key comes from the same picks as the slip, so the counts apply until a case swaps the
  // betslip.
  const validatedRequest = { lineup: getLineupKey(betslip), amount: 0, currency: "USD" as const };
  // The slip stores the request under this name.
  return { betslip, validationData, validatedRequest };
}
const newSlip = (...betslip: BetSlipPick[]) => ({ betslip, validationData: noValidations });

// Replacing a line is judged before fullness: with six picks, "a" can still switch sides or drop
// from regular to anchor, while "g" is refused. A current count overrides the rules both ways: 0
// blocks a second pick, and 1 admits a second anchor that the rules alone reject.
test.each<[what: string, pick: BetSlipPick, slip: ReturnType<typeof newSlip>, eligibility: PickEligibility]>([
  ["the first pick", aPick("a"), newSlip(), "fits"],
  ["a seventh pick", aPick("g"), newSlip(...fullLineup), "lineup full"],
  ["the other side of a pick in a full lineup", { ...aPick("a"), outcome: "LESS" }, newSlip(...fullLineup), "fits"],
  ["a second anchor", anchor("b"), newSlip(anchor("a")), "type full"],
  ["an anchor in place of the player's regular line", anchor("a"), newSlip(...fullLineup), "fits"],
  ["a line of a type that no entry can have", aPick("a", { type: "BOOSTED" }), newSlip(), "type full"],
  [
    "a player who is already picked in another game",
    aPick("a", { eventId: "e2" }),
    newSlip(aPick("a")),
    "picked in another game",
  ],
  ["a pick beyond the validation's limit", aPick("b"), validatedSlip([aPick("a")], "REGULAR", 0), "lineup full"],
  ["a pick that only the validation allows", anchor("b"), validatedSlip([anchor("a")], "ANCHOR", 1), "fits"],
  [
    "a pick when the validation is for another lineup",
    aPick("c"),
    { ...validatedSlip([aPick("a")], "REGULAR", 0), betslip: [aPick("b")] },
    "fits",
  ],
])("whether %s can be added to the slip", (_, pick, slip, eligibility) =>
  expect(getPickEligibility(pick, slip, rules)).toBe(eligibility),
);

test("without the service's limits for each type, only the whole lineup is limited", () => {
  const rulesWithoutTypes = rules.map((rule) => ({ ...rule, maxNumberOfPicksForType: null }));
  expect(getPickEligibility(aPick("a", { type: "BOOSTED" }), newSlip(), rulesWithoutTypes)).toBe("fits");

  const validatedWithoutRemaining = (betslip: BetSlipPick[]) => {
    const slip = validatedSlip(betslip, "REGULAR", 0);
    // Changing this in place leaves the shared noValidations intact, because validatedSlip builds
    // a new PERFECT object for each slip.
    slip.validationData.PERFECT.betValidation.remaining = null;
    return slip;
  };
  // The validation is current but has no counts, so the lineup's size decides: one pick leaves
  // room, six don't.
  expect(getPickEligibility(aPick("g"), validatedWithoutRemaining([aPick("a")]), rulesWithoutTypes)).toBe("fits");
  expect(getPickEligibility(aPick("g"), validatedWithoutRemaining(fullLineup), rulesWithoutTypes)).toBe("lineup full");
});

test("the card of a picked player always opens, others only if the player can be added", () => {
  /** Checks a player of the slip, the same player in another game, and a new player. */
  const checkPlayers = (slip: ReturnType<typeof newSlip>, entryRules = rules) =>
    [aPick("a"), aPick("a", { eventId: "e2" }), aPick("g")].map((player) =>
      getPlayerEligibility(player, slip, entryRules),
    );
  // Fullness is checked before the other game, so "a" in e2 gets "lineup full" here.
  expect(checkPlayers(newSlip(...fullLineup))).toEqual(["fits", "lineup full", "lineup full"]);
  expect(checkPlayers(newSlip(aPick("a")))).toEqual(["fits", "picked in another game", "fits"]);
  // A player's own pick is found before the rules are consulted, so his card opens even with none.
  expect(checkPlayers(newSlip(aPick("a")), [])).toEqual(["fits", "rules unknown", "rules unknown"]);
});
