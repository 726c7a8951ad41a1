import {
  aDynamicMultiplier,
  anError,
  aRemainingCount,
  atMost,
  aValidation,
} from "../../../local-backend/world/picks/records.ts";
import { remoteConfig } from "../../device/remoteConfig/remoteConfig";
import { FirebaseRemoteSettings } from "../../foundation/remoteConfig/remoteConfig";
import type { EntryRule } from "../entryRules/entryRules";
import { CreateEntryError, getErrorInfo, getWagerLimitErrorMessage } from "./entryErrors";
import { aPick, dynamicRule, perfectRule } from "./fixtures";
import { getGameModeError, sortEntryRules } from "./gameModes";
import {
  findDynamicMultipliers,
  getValidationWithoutOutdatedFigures,
  getWinningPicksAndToWin,
  getWinnings,
} from "./payouts";
import { type BetSlipPick, type EntryValidationResult, gameModes, getLineupKey } from "./picks";
import { getEntryRules } from "./useEntryRules";
import { noValidations } from "./validations";

const rules = [dynamicRule, perfectRule];
const picksOf = (count: number) => Array.from({ length: count }, (_, index) => aPick(`${index}`));
const limitPerfectPlayTo = (picks: string) =>
  jest.spyOn(remoteConfig, "getValues").mockReturnValue({ [FirebaseRemoteSettings.MAX_PICKS_FOR_PERFECT_PLAY]: picks });
afterEach(() => jest.restoreAllMocks());

const errors = [anError({ key: "INVALID_CRITERIA", message: "The service's words" })];
const picksOfTwoTypes = [
  aPick("a", { type: "ANCHOR" }),
  aPick("b", { type: "BOOSTED" }),
  aPick("c", { type: "BOOSTED" }),
];

type Validation = Partial<EntryValidationResult> | undefined;

test.each<
  [situation: string, picks: BetSlipPick[], validation: Validation, error: string | undefined, disabled: boolean]
>([
  ["no validation", picksOf(2), undefined, "Not available at this time", true],
  ["a validation by an old rule", picksOf(2), { entryRulesId: "old" }, "Not available at this time", true],
  ["an invalid amount", picksOf(2), { errors: [anError({ key: "INVALID_AMOUNT" })] }, undefined, false],
  ["too many picks", picksOf(7), { errors }, "Max 6 picks allowed", true],
  ["too few picks", picksOf(2), { errors, minNumberOfPicks: 3 }, "Minimum 3 picks needed", true],
  [
    "too many of two types",
    picksOfTwoTypes,
    { errors, maxNumberOfPicksForType: [atMost("BOOSTED", 1), atMost("ANCHOR", 0)] },
    "Max 1 boosted picks allowed",
    true,
  ],
  [
    "a type that isn't allowed",
    picksOfTwoTypes,
    { errors, maxNumberOfPicksForType: [atMost("ANCHOR", 0)] },
    "Not available with anchor picks",
    true,
  ],
  ["any other error", picksOf(2), { errors }, "The service's words", false],
])("the error of a game mode with %s", (_, picks, validation, error, disabled) =>
  expect(getGameModeError(picks, rules, validation && aValidation(validation))).toEqual({ error, disabled }),
);

test("Perfect play isn't offered above the configured number of picks, except in peer-to-peer play", () => {
  limitPerfectPlayTo("3");
  // Disabled Dynamic play is still offered, as the last one.
  const getGameModes = (numberOfPicks: number, rule: EntryRule = perfectRule) =>
    sortEntryRules([dynamicRule, rule], /* isDynamicDisabled */ true, numberOfPicks).map(({ gameMode }) => gameMode);
  expect(getGameModes(3)).toEqual(["PERFECT", "DYNAMIC"]);
  expect(getGameModes(4)).toEqual(["DYNAMIC"]);
  expect(getGameModes(4, { ...perfectRule, gameType: "P2P" })).toEqual(["PERFECT", "DYNAMIC"]);
  expect(getGameModeError(picksOf(4), rules, aValidation())).toEqual({ error: "", disabled: true });
});

const withPerfectAndDynamicLimits = (
  perfect: Partial<EntryValidationResult>,
  dynamic: Partial<EntryValidationResult>,
) => ({
  PERFECT: { ...noValidations.PERFECT, betValidation: aValidation(perfect) },
  DYNAMIC: { ...noValidations.DYNAMIC, betValidation: aValidation(dynamic) },
});

test("a validation's limits take precedence over the jurisdiction's entry rules", () => {
  const numberOfPicks = 5;
  // The rule for Perfect play lists only regular and anchor picks.
  const before = getEntryRules(numberOfPicks, rules, noValidations);
  expect(before).toMatchObject({ maxNumberOfPicks: 6, minNumberOfPicks: 2, canMakeAdditionalPick: true });
  expect(before.remainingPicksForType("REGULAR")).toBeUndefined();
  expect(before.maxAllowedPicksForType("ANCHOR")).toBe(1);
  expect(before.maxAllowedPicksForType("SPECIAL")).toBe(0);

  const validations = withPerfectAndDynamicLimits(
    { maxNumberOfPicks: 5, minNumberOfPicks: 3, remaining: [aRemainingCount("ANCHOR", 0)] },
    { maxNumberOfPicks: 4, minNumberOfPicks: 4, remaining: [aRemainingCount("SPECIAL", 2)] },
  );
  const after = getEntryRules(numberOfPicks, rules, validations);
  expect(after).toMatchObject({ maxNumberOfPicks: 5, minNumberOfPicks: 3, canMakeAdditionalPick: false });
  expect(after.remainingPicksForType("ANCHOR")).toBe(0);
  expect(after.remainingPicksForType("SPECIAL")).toBe(2);
});

test("the configured maximum for Perfect play counts, even if the validation's is lower", () => {
  limitPerfectPlayTo("8");
  const validations = withPerfectAndDynamicLimits({ maxNumberOfPicks: 5 }, { maxNumberOfPicks: 4 });
  expect(getEntryRules(5, rules, validations).maxNumberOfPicks).toBe(8);
});

test("figures that a validation lacks are unknown, and not 0", () => {
  const validationData = withPerfectAndDynamicLimits(
    { maxNumberOfPicks: null, toWin: null },
    { maxNumberOfPicks: null, dynamicMultipliers: null },
  );
  expect(getEntryRules(1, rules, validationData).maxNumberOfPicks).toBe(6); // that of the entry rules
  const betslip = picksOf(2);
  const stake = { amount: 5, currency: "USD" } as const;
  const plays = { PERFECT: stake, DYNAMIC: { currency: "USD" } } as const;
  const slip = { betslip, plays, validationData, validatedRequest: { ...stake, lineup: getLineupKey(betslip) } };
  for (const gameMode of gameModes) expect(getWinnings(slip, gameMode).toWin).toBeUndefined();
});

test("with Kivo Bucks, a number of correct picks that wins nothing doesn't count, whatever the amount", () => {
  const betslip = picksOf(3);
  const stake = { amount: 5, currency: "FRE" } as const;
  const dynamicMultipliers = [aDynamicMultiplier(3, 2, 0), aDynamicMultiplier(3, 3, 2)];
  const slip = {
    betslip,
    plays: { PERFECT: { currency: "FRE" }, DYNAMIC: stake },
    validationData: withPerfectAndDynamicLimits({}, { dynamicMultipliers }),
    validatedRequest: { ...stake, lineup: getLineupKey(betslip) },
  } as const;
  for (const amount of [5, 10]) {
    const validation = getValidationWithoutOutdatedFigures(slip, "DYNAMIC", { ...stake, amount });
    const { multipliers } = findDynamicMultipliers(betslip, validation);
    expect(getWinningPicksAndToWin(multipliers).winningPicksRange).toBe("3-3");
  }
});

test("the highest payout of Dynamic play, with and without boosted picks", () => {
  const row = (winningPicks: number, multiplier: number) => ({
    numberOfPicks: 6,
    winningPicks,
    multiplier,
    toWin: 10 * multiplier,
  });
  const rows = [row(4, 0.5), row(6, 25), row(5, 2.5)];
  const range = { winningPicksRange: "4-6" };
  expect(getWinningPicksAndToWin(rows)).toEqual({ ...range, highestToWin: 250, highestMultiplier: 25 });
  const boosted = { multiplier: 30, toWin: 300 };
  expect(getWinningPicksAndToWin(rows, boosted)).toEqual({ ...range, highestToWin: 300, highestMultiplier: 30 });
});

const rejection = (reasonCode: number, reasonText: string | null = null) =>
  new CreateEntryError("Rejected", { reasonCode, reasonText });
const defaultText = "Sorry, there is an issue with your entry, please try again";

test.each<[failure: unknown, title: string, subtitle: string | RegExp]>([
  [rejection(270, "Ten are enough"), "Maximum Entry Limit Reached", "Ten are enough"],
  [rejection(299, "These two don't go"), "Failed to submit entry", "These two don't go"],
  [rejection(300, "Internal"), "Failed to submit entry", defaultText],
  [rejection(101), "Failed to submit entry", /at least 2 Players \n.* 3 different teams$/],
  [new CreateEntryError("No response"), "Failed to submit entry", defaultText],
  [{ can_bet: false, geo_session_token: "t" }, "Location failure", /^If the issue persists/],
  [{ can_bet: true }, "Failed to submit entry", /^If the issue persists/],
])("the failure %j has the title %j and the subtitle %p", (failure, title, subtitle) => {
  const info = getErrorInfo(failure, { minNumberOfPicks: 2, minNumberOfTeams: 3 });
  expect(info).toEqual({ title, subtitle: expect.stringMatching(subtitle), needsLocationAccuracy: false });
});

test.each<[amount: string, usedToday: number, message: string]>([
  ["50", 0, ""],
  ["50.01", 0, "Exceeds single play limit of $50."],
  ["10.1", 90.2, ""],
  ["10.11", 90.2, "Exceeds daily limit of $100.30."],
])(
  "an amount of $%s, with $%p played today, has the message %j about the user's limits",
  (amount, usedToday, message) => {
    const single = { type: "SINGLE_WAGER", duration: null, amount: 50, current_state: 0 } as const;
    const daily = { type: "WAGER", duration: "DAY", amount: 100.3, current_state: usedToday } as const;
    const weeklyWithoutLimit = { type: "WAGER", duration: "WEEK", amount: 0, current_state: 500 } as const;
    expect(getWagerLimitErrorMessage(amount, [daily, weeklyWithoutLimit, single])).toBe(message);
  },
);
