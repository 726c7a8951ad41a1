import { type StakeInput, type TotalStake, validateStakeInput, validateTotalStake } from "./stakeRules";

const wallet = { walletCashBalance: 100.3, walletKivoBucksBalance: 10 };
/** A limit that users set themselves: for each bet or, with a duration, for all bets in that time. */
const limit = (amount: number, duration: "DAY" | "WEEK" | "MONTH" | null = null, alreadyStaked = 0) => ({
  type: duration ? ("WAGER" as const) : ("SINGLE_WAGER" as const),
  amount,
  duration,
  current_state: alreadyStaked,
});

test.each<[input: Partial<StakeInput>, error: string | undefined]>([
  [{ betStake: 1 }, undefined],
  [{ betStake: 0.99 }, "BELOW_MIN"],
  [{ betStake: 100.3 }, undefined],
  [{ betStake: 100.31, limits: [limit(50)] }, "EXCEED_SINGLE_WALLET_BALANCE"],
  [{ betStake: 10.01, isKivoBucks: true }, "EXCEED_SINGLE_WALLET_BALANCE"],
  [{ betStake: 50.01, limits: [limit(50)] }, "EXCEED_MAX_SINGLE_WAGER"],
  [{ betStake: 50.01, limits: [limit(0)] }, undefined], // 0 means that the user has set no limit
  [{ betStake: 20.01, stakeLimit: 20 }, "EXCEED_STAKE_LIMIT"],
  [{ betStake: 1, stakeLimit: 0 }, "EXCEED_STAKE_LIMIT"], // the market accepts no bets
  [{ betStake: 9_999_999_999, walletCashBalance: 1e11 }, undefined],
  [{ betStake: 10_000_000_000, walletCashBalance: 1e11 }, "ABOVE_MAX"],
])("a stake with %j has the error %s", (input, error) =>
  expect(validateStakeInput({ betStake: 0, isKivoBucks: false, limits: [], ...wallet, ...input })).toBe(error),
);

test.each<[total: Partial<TotalStake>, errors: string[]]>([
  [{ totalCashStake: 80.2 + 20.1, limits: [limit(100.3, "DAY")] }, []],
  [{ totalCashStake: 15, totalKivoBucksStake: 5, limits: [limit(100, "DAY", 80), limit(0, "WEEK", 80)] }, []],
  [{ totalKivoBucksStake: 5, walletCashBalance: -15.5 }, []],
  [{ totalCashStake: 15.01, totalKivoBucksStake: 5, limits: [limit(100, "DAY", 80)] }, ["EXCEED_DAILY_WAGER_LIMIT"]],
  [
    { totalCashStake: 101, totalKivoBucksStake: 11, limits: [limit(50, "MONTH"), limit(50, "WEEK")] },
    [
      "EXCEED_KIVO_BUCKS_BALANCE",
      "EXCEED_WALLET_CASH_BALANCE",
      "EXCEED_WEEKLY_WAGER_LIMIT",
      "EXCEED_MONTHLY_WAGER_LIMIT",
    ],
  ],
])("a total with %j has the errors %j", (total, errors) =>
  expect(
    validateTotalStake({ totalCashStake: 0, totalKivoBucksStake: 0, limits: [], ...wallet, ...total }).totalStakeErrors,
  ).toEqual(errors),
);
