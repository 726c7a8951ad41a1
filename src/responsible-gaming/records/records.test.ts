import { getLimitHistoryDisplayAmount, getLimitHistoryTranslation } from "./limitsHistory";
import { transformStateLimits } from "./StateLimitsScreen";

test.each<[limitType: string, duration: string | undefined, amount: number | undefined, line: string]>([
  ["WAGER", "WEEK", 1500.5, "Weekly Play Limit: $1,500.50"],
  ["DEPOSIT", "MONTH", 0, "Monthly Deposit Limit: Removed"],
  ["SINGLE_WAGER", undefined, 20, "Max single play limit: $20"],
  ["TIME_OUT", undefined, 72, "Timeout: 72"],
  ["TIME_OUT", undefined, undefined, "Timeout: "],
  // No screen offers this type, so it has no name.
  ["LOSE", "DAY", 5, ": $5"],
])("the history shows %s for the period %s, changed to %s, as: %s", (limit_type, duration, amount, line) => {
  const item = { created_at: 1, limit_type, duration, amount };
  expect(`${getLimitHistoryTranslation(item)}: ${getLimitHistoryDisplayAmount(item)}`).toBe(line);
});

test("only the state limits for Picks are shown, with the date when they ended", () => {
  const limit = { vertical: "FANTASY", jurisdiction: "NJ", duration: "MONTH", type: "DEPOSIT", amount: 2500 } as const;
  const ended = Date.parse("2025-03-01T12:00:00Z");
  const lines = transformStateLimits({
    jurisdiction_limits: [
      { ...limit, vertical: "SPORTSBOOK" },
      { ...limit, status: "removed", limit_goes_live_at: ended },
      { ...limit, status: "active", limit_goes_live_at: ended },
    ],
  }).map(({ title, description }) => `${title}: ${description.trim()}`);
  expect(lines).toEqual(["NJ Monthly deposit limit: $2,500 Removed 3/1/25", "NJ Monthly deposit limit: $2,500 Active"]);
});
