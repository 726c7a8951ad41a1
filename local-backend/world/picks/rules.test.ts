/*
 * Runs a table of lineups through `getMultipliers` and compares what its `multiplierFor` returns
 * with the expected number. Most rows change one input of a plain lineup, so a failing row points
 * to the currency, void picks, misses or line type behind it.
 */
import { equal } from "node:assert/strict";
import { test } from "node:test";
import { countBoosted, entryRules, getMultipliers } from "./rules.ts";
import type { Currency, EntryRulesOutput, ProjectionType } from "./schema.ts";

/**
 * The cast hides the undefined that `find` returns for an unknown id. `getMultipliers` would then
 * throw when it reads the rule's game mode.
 */
const findRule = (id: string) => entryRules.find((rule) => rule.id === id) as EntryRulesOutput;

type Case = {
  rule: "rule-perfect" | "rule-dynamic";
  currency?: Currency;
  types: ProjectionType[];
  /** The number of picks that aren't void. By default all. */
  valid?: number;
  won: number;
  multiplier: number;
};

test("an entry's multiplier depends on its game mode, its currency, its correct picks and their line types", () => {
  const regular = (count: number) => Array<ProjectionType>(count).fill("REGULAR");
  // Three regular picks pay 6. One boosted pick adds a sixth, which makes 7. An anchor multiplies
  // by 0.6, and 3.6 rounds to the quarter 3.5.
  const cases: Case[] = [
    { rule: "rule-perfect", types: regular(3), won: 3, multiplier: 6 },
    { rule: "rule-perfect", types: regular(3), won: 2, multiplier: 0 },
    { rule: "rule-perfect", types: regular(3), valid: 2, won: 2, multiplier: 3 },
    { rule: "rule-perfect", types: regular(3), won: 3, currency: "FRE", multiplier: 5 },
    { rule: "rule-perfect", types: ["BOOSTED", ...regular(2)], won: 3, multiplier: 7 },
    { rule: "rule-perfect", types: ["ANCHOR", ...regular(2)], won: 3, multiplier: 3.5 },
    { rule: "rule-dynamic", types: regular(5), won: 5, multiplier: 10 },
    { rule: "rule-dynamic", types: regular(5), won: 4, multiplier: 2 },
    { rule: "rule-dynamic", types: regular(5), won: 2, multiplier: 0 },
    { rule: "rule-dynamic", types: regular(5), won: 3, currency: "FRE", multiplier: 0 },
  ];
  for (const { rule, currency = "USD", types, valid = types.length, won, multiplier } of cases) {
    // Without edge combos, only the line types can lower the multiplier.
    const { multiplierFor } = getMultipliers({ amount: 10, currency, rule: findRule(rule), types, edgeCombos: [] });
    const description = `${rule} in ${currency}: ${won} of ${valid} won, with ${types.join()}`;
    equal(
      multiplierFor({ numberOfPicks: valid, winningPicks: won, boostedPicks: countBoosted(types) }),
      multiplier,
      description,
    );
  }
});
