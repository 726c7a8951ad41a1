import { equal } from "node:assert/strict";
import { test } from "node:test";
import { countBoosted, entryRules, getMultipliers } from "./rules.ts";
import type { Currency, EntryRulesOutput, ProjectionType } from "./schema.ts";

const ruleOf = (id: string) => entryRules.find((rule) => rule.id === id) as EntryRulesOutput;

test("an entry's payout depends on its game mode, its correct picks and their line types", () => {
  type Case = [rule: string, currency: Currency, types: ProjectionType[], valid: number, won: number, pays: number];
  const regular = (count: number) => Array<ProjectionType>(count).fill("REGULAR");
  const cases: Case[] = [
    ["rule-perfect", "USD", regular(3), 3, 3, 6],
    ["rule-perfect", "USD", regular(3), 3, 2, 0],
    ["rule-perfect", "USD", regular(3), 2, 2, 3], // one was void
    ["rule-perfect", "FRE", regular(3), 3, 3, 5],
    ["rule-perfect", "USD", ["BOOSTED", ...regular(2)], 3, 3, 7],
    ["rule-perfect", "USD", ["ANCHOR", ...regular(2)], 3, 3, 3.5],
    ["rule-dynamic", "USD", regular(5), 5, 5, 10],
    ["rule-dynamic", "USD", regular(5), 5, 4, 2],
    ["rule-dynamic", "USD", regular(5), 5, 2, 0],
    ["rule-dynamic", "FRE", regular(5), 5, 3, 0],
  ];
  for (const [rule, currency, types, valid, won, pays] of cases) {
    const terms = getMultipliers({ amount: 10, currency, rule: ruleOf(rule), types, edgeCombos: [] });
    equal(terms.multiplierFor(valid, won, countBoosted(types)), pays, [rule, currency, types, valid, won].join());
  }
});
