import { GenerateBetsPayloadError } from "../errors";
import { aSlip, withStake } from "../fixtures";
import type { SbkBetSlipState } from "../slip";
import { generateBetsPayload } from "./betsPayload";

/** Its bets in short: type, money, stake, and of each selection its kind, id and odds. */
function placed(state: SbkBetSlipState) {
  const { bets } = generateBetsPayload("42", state, "proof", { currency: "USD", channel: "ANDROID" });
  return bets.map(({ bet_type, currency, stake_per_line, selections }) => {
    const legs = selections.map(
      ({ selection_type, parts: [part] }) => `${selection_type} ${part?.winner_id} ${part?.odds}`,
    );
    return [bet_type, currency, stake_per_line, ...legs].join(", ");
  });
}

const a = { id: "9", eventId: "1", odds: 2.5 };
const b = { id: "5", eventId: "1", odds: 1.5 };
const c = { id: "7", eventId: "2", odds: 3 };
const sgpOdds = { "1-5-9": 3.2 };

test.each<[string, SbkBetSlipState, string[]]>([
  [
    "singles in the order of their stakes, without those that have none or are closed",
    [["7", 2] as const, ["9", 1] as const, ["5", 3] as const].reduce(
      (slip, [id, stake]) => withStake(slip, id, stake),
      aSlip([a, { ...b, status: "SUSPENDED" }, c]),
    ),
    ["SINGLE, USD, 2, WIN 7 3", "SINGLE, USD, 1, WIN 9 2.5"],
  ],
  ["free money at the same odds", withStake(aSlip([a], { useKivoBucks: true }), "9", 5), ["SINGLE, FRE, 5, WIN 9 2.5"]],
  ["several events", withStake(aSlip([a, c]), "COMBO", 5), ["DOUBLE, USD, 5, WIN 9 2.5, WIN 7 3"]],
  [
    "one event",
    withStake(aSlip([a, b], { sgpOdds }), "COMBO", 5),
    ["DOUBLE, USD, 5, BETBUILDER 9 3.2, BETBUILDER 5 3.2"],
  ],
  [
    "several events, one with several selections",
    withStake(aSlip([a, c, b], { sgpOdds }), "COMBO", 5),
    ["TREBLE, USD, 5, BETBUILDER 9 3.2, BETBUILDER 5 3.2, WIN 7 3"],
  ],
  ["odds above the highest", withStake(aSlip([{ ...a, odds: 300 }]), "9", 5), []],
  ["a feed that is down", withStake(aSlip([a], { producerStatus: "DOWN" }), "9", 5), []],
])("places %s", (_, slip, bets) => expect(placed(slip)).toEqual(bets));

test("nothing is sent without the price of a same-game combination", () => {
  const build = () => placed(withStake(aSlip([a, b]), "COMBO", 5));
  expect(build).toThrow(expect.objectContaining({ code: "sgp_missing_sgp_odds" }));
  expect(build).toThrow(GenerateBetsPayloadError);
});
