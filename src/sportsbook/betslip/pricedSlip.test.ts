import { defaultUserSettings, type UserSettings } from "../../session/account/userSettings";
import { generateSgpOddsId } from "./calculations";
import { aSlip, withStake } from "./fixtures";
import { generateBetsPayload } from "./placing/betsPayload";
import { getPricedSlip } from "./pricedSlip";
import type { Reason } from "./pricedSlipTypes";
import type { SbkBetSlipState, StakeConstraints } from "./slip";

const twoOfOne = [
  { id: "20", odds: 2 },
  { id: "3", odds: 3 },
];
const key = generateSgpOddsId(["3", "20"], "100");
const other = { id: "7", eventId: "200", odds: 1.91 };
const third = { id: "9", eventId: "300", odds: 1.5 };

type Combo = { type: string; legs: number; odds: number; agreedOdds: number };

test.each<[string, SbkBetSlipState, Combo]>([
  ["nothing", aSlip([]), { type: "SGP", legs: 0, odds: 1, agreedOdds: 1 }],
  ["one selection", aSlip([third]), { type: "SGP", legs: 1, odds: 1.5, agreedOdds: 1.5 }],
  ["two events", aSlip([third, other]), { type: "PARLAY", legs: 2, odds: 2.87, agreedOdds: 2.87 }],
  [
    "a changed price",
    aSlip([{ ...third, odds: 1.6, agreedOdds: 1.5 }, other]),
    { type: "PARLAY", legs: 2, odds: 3.06, agreedOdds: 2.87 },
  ],
  [
    "a closed selection",
    aSlip([{ ...third, status: "SUSPENDED" }, other]),
    { type: "SGP", legs: 1, odds: 1.91, agreedOdds: 1.91 },
  ],
  ["one event whose odds aren't known yet", aSlip(twoOfOne), { type: "SGP", legs: 2, odds: 0, agreedOdds: 0 }],
  [
    "one event",
    aSlip(twoOfOne, { sgpPrices: { [key]: { odds: 3.4, agreedOdds: 3.1 } } }),
    { type: "SGP", legs: 2, odds: 3.4, agreedOdds: 3.1 },
  ],
  [
    "both",
    aSlip([other, ...twoOfOne], { sgpPrices: { [key]: { odds: 3.4 } } }),
    { type: "SGP+", legs: 3, odds: 6.49, agreedOdds: 6.49 },
  ],
  [
    "selections that exclude each other beside two others",
    aSlip([other, ...twoOfOne, third], { sgpPrices: { [key]: { odds: 0, isConflicting: true } } }),
    { type: "PARLAY", legs: 2, odds: 2.87, agreedOdds: 2.87 },
  ],
])("type and odds of a combination of %s", (_, slip, expected) => {
  const { type, legs, odds, agreedOdds } = getPricedSlip(slip).combo;
  expect({ type, legs: legs.length, odds, agreedOdds }).toEqual(expected);
});

/** Adds stakes by bet id, in this order. */
const stake = (slip: SbkBetSlipState, ...stakes: [string, number][]) =>
  stakes.reduce((staked, [id, amount]) => withStake(staked, id, amount), slip);

const kivoBucks = { useKivoBucks: true };
const sgpPrices = { [key]: { odds: 3.2 } };

/** Summarizes a bet in the request: type, stake and currency, then the kind, id and odds of each leg. */
const describe = ({ bet_type, currency, stake_per_line, selections }: Sent) =>
  [
    `${bet_type} ${stake_per_line} ${currency}`,
    ...selections.map(({ selection_type, parts: [part] }) => `${selection_type} ${part?.winner_id} ${part?.odds}`),
  ].join(", ");
type Sent = ReturnType<typeof generateBetsPayload>["bets"][number];

test.each<[string, SbkBetSlipState, number, string[]]>([
  [
    "singles in the order of their stakes, without suspended, closed or withdrawn ones",
    stake(
      aSlip([
        third,
        other,
        { id: "1", status: "SUSPENDED" },
        { id: "2", status: "SETTLED" },
        { id: "4", published: false },
      ]),
      ["7", 2],
      ["1", 3],
      ["2", 3],
      ["4", 3],
      ["9", 1],
    ),
    5.32,
    ["SINGLE 2 USD, WIN 7 1.91", "SINGLE 1 USD, WIN 9 1.5"],
  ],
  [
    "a bet in Kivo Bucks at the same odds",
    stake(aSlip([third], kivoBucks), ["9", 5]),
    2.5,
    ["SINGLE 5 FRE, WIN 9 1.5"],
  ],
  [
    "odds whose payout has to be rounded to a cent",
    stake(aSlip([{ ...third, odds: 1.0005 }]), ["9", 10]),
    10.01,
    ["SINGLE 10 USD, WIN 9 1.0005"],
  ],
  ["several events", stake(aSlip([third, other]), ["COMBO", 5]), 14.35, ["DOUBLE 5 USD, WIN 9 1.5, WIN 7 1.91"]],
  [
    "one event",
    stake(aSlip(twoOfOne, { sgpPrices }), ["COMBO", 5]),
    16,
    ["DOUBLE 5 USD, BETBUILDER 20 3.2, BETBUILDER 3 3.2"],
  ],
  [
    "several events, one with several selections",
    stake(aSlip([{ id: "20", odds: 2 }, other, { id: "3", odds: 3 }], { sgpPrices }), ["COMBO", 5]),
    30.55,
    ["TREBLE 5 USD, BETBUILDER 20 3.2, BETBUILDER 3 3.2, WIN 7 1.91"],
  ],
  [
    "a single beside a combination whose odds aren't known yet",
    stake(aSlip([...twoOfOne, other]), ["COMBO", 5], ["7", 2]),
    3.82,
    ["SINGLE 2 USD, WIN 7 1.91"],
  ],
  [
    "a single beside a combination that a conflict has left with one selection",
    stake(
      aSlip([...twoOfOne, other], { sgpPrices: { [key]: { odds: 0, isConflicting: true } } }),
      ["COMBO", 5],
      ["7", 2],
    ),
    3.82,
    ["SINGLE 2 USD, WIN 7 1.91"],
  ],
  [
    "the highest odds, less 1 for Kivo Bucks",
    stake(
      aSlip(
        [
          { ...other, odds: 150 },
          { ...third, odds: 2 },
        ],
        kivoBucks,
      ),
      ["COMBO", 1],
    ),
    299,
    ["DOUBLE 1 FRE, WIN 7 150, WIN 9 2"],
  ],
  ["odds beyond the highest", stake(aSlip([{ ...third, odds: 299.01 }]), ["9", 5]), 0, []],
  ["a feed that is down", stake(aSlip([third], { producerStatus: "DOWN" }), ["9", 5]), 0, []],
])("a press places %s", (_, slip, payout, bets) => {
  const pricedSlip = getPricedSlip(slip);
  const sent = generateBetsPayload("42", pricedSlip.placeableBets, "proof", {
    currency: "USD",
    channel: "ANDROID",
  }).bets;
  expect([pricedSlip.action, pricedSlip.totalPayout, sent.map(describe)]).toEqual([
    bets.length ? "place" : "nothing",
    payout,
    bets,
  ]);
});

test("odds are multiplied in the order in which the service receives the legs", () => {
  const legs = [
    { id: "1", eventId: "a", odds: 1.4 },
    { id: "2", eventId: "b", odds: 1.5 },
    { id: "3", eventId: "c", odds: 1.05 },
  ];
  // In any other order the result is 2.21.
  expect(getPricedSlip(aSlip(legs, { eventOrder: ["c", "b", "a"] })).combo.odds).toBe(2.2);
});

const stakeConstraints: StakeConstraints = { walletCashBalance: 10, walletKivoBucksBalance: 5, limits: [] };
const single = (amount: number) => ({ type: "SINGLE_WAGER", amount, current_state: 0, duration: null }) as const;
const daily = (amount: number) => ({ type: "WAGER", amount, current_state: 0, duration: "DAY" }) as const;
const two = stake(aSlip([third, other]), ["9", 6], ["7", 4]);

test.each<[string, SbkBetSlipState, string, string[]]>([
  ["no stake", aSlip([third]), "nothing", []],
  ["a price that is being fetched", { ...two, isSgpFetching: true }, "nothing", []],
  ["stakes that the balance covers", { ...two, stakeConstraints }, "place", []],
  [
    "a balance that has shrunk",
    { ...two, stakeConstraints: { ...stakeConstraints, walletCashBalance: 5 } },
    "nothing",
    ["EXCEED_SINGLE_WALLET_BALANCE", "EXCEED_WALLET_CASH_BALANCE"],
  ],
  [
    "limits that were set after the stakes were entered",
    { ...two, stakeConstraints: { ...stakeConstraints, limits: [daily(8), single(5)] } },
    "nothing",
    ["EXCEED_MAX_SINGLE_WAGER", "EXCEED_DAILY_WAGER_LIMIT"],
  ],
  [
    "a stake above the market's limit",
    { ...two, stakeConstraints, stakeLimits: { 90: 5 } },
    "nothing",
    ["EXCEED_STAKE_LIMIT"],
  ],
])("the button's action and the errors with %s", (_, slip, action, errors) => {
  const pricedSlip = getPricedSlip(slip);
  const stakeErrors = pricedSlip.stakedBets.flatMap(({ stakeInputError }) => stakeInputError ?? []);
  expect([pricedSlip.action, [...stakeErrors, ...pricedSlip.totalStakeErrors]]).toEqual([action, errors]);
});

const wrong = stake(aSlip([{ ...third, status: "SUSPENDED" }, other]), ["9", 6], ["7", 4], ["COMBO", 1]);

test.each<[string, SbkBetSlipState, Reason | undefined]>([
  [
    "a wrong stake, rather than the total",
    { ...two, stakeConstraints: { ...stakeConstraints, walletCashBalance: 5 } },
    { type: "EXCEED_SINGLE_WALLET_BALANCE", betId: "9" },
  ],
  [
    "the total, rather than a bet that is only left out",
    { ...wrong, stakeConstraints: { ...stakeConstraints, limits: [daily(3)] } },
    { type: "EXCEED_DAILY_WAGER_LIMIT" },
  ],
  ["a suspended bet", { ...wrong, stakeConstraints }, { type: "SUSPENDED", betId: "9" }],
  ["a combination of one leg", stake(aSlip([third]), ["COMBO", 5]), { type: "TOO_FEW_LEGS", betId: "COMBO" }],
  ["odds beyond the highest", stake(aSlip([{ ...third, odds: 299.01 }]), ["9", 5]), { type: "MAX_ODDS", betId: "9" }],
  ["nothing while a price is being fetched", stake(aSlip(twoOfOne), ["COMBO", 5]), undefined],
  ["nothing while bets are placed", { ...wrong, betSubmissionStatus: "SUBMITTING" }, undefined],
])("the first reason that the slip shows is %s", (_, slip, reason) =>
  expect(getPricedSlip(slip).reason).toEqual(reason),
);

const changed = (agreed: Record<string, number>, changes: Partial<SbkBetSlipState> = {}) => {
  const legs = [...twoOfOne, other].map((leg) => ({ ...leg, agreedOdds: agreed[leg.id] }));
  const sgpPrices = { [key]: { odds: 3, agreedOdds: agreed[key] } };
  return aSlip(legs, { sgpPrices, bets: two.bets, betOrder: two.betOrder, ...changes });
};
const split = aSlip([{ id: "20" }, { id: "3", status: "SUSPENDED" }, other]);

test.each<[UserSettings["accept_multiplier_changes"], string, SbkBetSlipState, string[]]>([
  ["NONE", "a new price", changed({ 7: 1.5 }), ["COMBO", "7"]],
  ["NONE", "a price that is back where it was", changed({ 7: 1.91 }), []],
  ["NONE", "a new price of a group", changed({ [key]: 4 }), ["COMBO"]],
  [
    "NONE",
    "a new price of a group that a suspension has reduced to one leg",
    changed({ [key]: 4 }, { options: split.options }),
    [],
  ],
  ["HIGHER", "a rise", changed({ 7: 1.5 }), []],
  ["HIGHER", "a fall", changed({ 7: 3 }), ["COMBO", "7"]],
  ["ALL", "a fall", changed({ 7: 3, [key]: 4 }), []],
])("with the setting %s, the bets to review after %s are %j", (setting, _, slip, toReview) => {
  const userSettings = { ...defaultUserSettings, accept_multiplier_changes: setting };
  const pricedSlip = getPricedSlip({ ...slip, userSettings });
  expect(pricedSlip.betsToReview.map(({ id }) => id)).toEqual(toReview);
  expect(pricedSlip.action).toBe(toReview.length ? "review" : "place");
});
