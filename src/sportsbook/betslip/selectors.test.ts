import { defaultUserSettings, type UserSettings } from "../../session/account/userSettings";
import { aSlip, withStake } from "./fixtures";
import {
  activeComboBetCountSelector,
  activeScriptBetCountSelector,
  betSlipBarSummarySelector,
  hasComboOddsChangedSelector,
  isBetSlipValidSelector,
  showOddsChangeButtonSelector,
  totalBetCountSelector,
  totalCashStakeSelector,
  totalKivoBucksStakeSelector,
  totalPayoutSelector,
  totalStakeSelector,
} from "./selectors";
import type { SbkBetSlipState } from "./slip";

const two = [
  { id: "20", odds: 2.5 },
  { id: "3", odds: 2.5, eventId: "200" },
];

test("totals count valid bets, cash and free money apart", () => {
  const slip = withStake(
    {
      ...withStake(aSlip([...two, { id: "4", status: "SUSPENDED" }], { useKivoBucks: true }), "20", 10.1),
      useKivoBucks: false,
    },
    "3",
    5.2,
  );
  const state = { ...withStake(slip, "4", 100), producerStatus: "UP" as const };
  const totals = [totalStakeSelector, totalCashStakeSelector, totalKivoBucksStakeSelector, totalPayoutSelector];
  expect(totals.map((select) => select(state))).toEqual([15.3, 5.2, 10.1, 28.15]);
  expect([totalBetCountSelector(state), totalBetCountSelector({ ...state, producerStatus: "DOWN" })]).toEqual([2, 0]);
});

test.each<[string, SbkBetSlipState, boolean]>([
  ["a stake", withStake(aSlip(two), "3", 5), true],
  ["no stake", aSlip(two), false],
  ["a stake on a suspended option", withStake(aSlip([{ id: "1", status: "SUSPENDED" }]), "1", 5), false],
  ["odds on their way", withStake(aSlip(two, { isSgpFetching: true }), "3", 5), false],
  [
    "a total that is too high",
    withStake(aSlip(two, { totalStakeErrors: ["EXCEED_WALLET_CASH_BALANCE"] }), "3", 5),
    false,
  ],
  [
    "a wrong stake",
    aSlip(two, {
      betOrder: ["3"],
      bets: { 3: { id: "3", betType: "SINGLE", stake: 5, stakeInputError: "BELOW_MIN" } },
    }),
    false,
  ],
])("whether a slip with %s can be placed", (_, slip, isValid) => expect(isBetSlipValidSelector(slip)).toBe(isValid));

test.each<[string, SbkBetSlipState, unknown]>([
  ["nothing", aSlip([]), { odds: 1 }],
  ["a single", aSlip(two.slice(1)), { betType: "SINGLE", odds: 2.5 }],
  ["a combination", aSlip(two), { betType: "COMBO", odds: 6.25 }],
])("the bar sums up %s", (_, slip, summary) => expect(betSlipBarSummarySelector(slip)).toEqual(summary));

test("a combination within one event is a script", () => {
  const counts = [aSlip(two), aSlip([{ id: "1" }, { id: "2" }])]
    .map((slip) => withStake(slip, "COMBO", 1))
    .map((slip) => [activeComboBetCountSelector(slip), activeScriptBetCountSelector(slip)]);
  expect(counts).toEqual([
    [1, 0],
    [0, 1],
  ]);
});

test.each<[UserSettings["accept_multiplier_changes"], Partial<SbkBetSlipState>, boolean]>([
  ["NONE", { oddsChanges: { 3: 2 } }, true],
  ["NONE", { oddsChanges: { 3: 2 }, totalStakeErrors: ["EXCEED_WALLET_CASH_BALANCE"] }, false],
  ["NONE", {}, false],
  ["HIGHER", { oddsChanges: { 3: 2 } }, false],
  ["HIGHER", { oddsChanges: { 3: 3 } }, true],
  ["ALL", { oddsChanges: { 3: 3 } }, false],
])("with the setting %s and %j, changes wait for the user: %s", (setting, changes, isShown) => {
  const userSettings = { ...defaultUserSettings, accept_multiplier_changes: setting };
  const slip = aSlip(two, { ...changes, userSettings });
  expect([showOddsChangeButtonSelector(slip), hasComboOddsChangedSelector(slip)]).toEqual([
    isShown,
    !!changes.oddsChanges,
  ]);
});
