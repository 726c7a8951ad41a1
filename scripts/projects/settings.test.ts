import assert from "node:assert/strict";
import { test } from "node:test";
import { localSettings } from "../../local-backend/settings.ts";
import { findWrongSettings } from "./settings.ts";

const settings = Object.fromEntries(Object.keys(localSettings).map((name) => [name, "a"]));
const write = (changes: object) => ({ EXPO_PUBLIC_SETTINGS: JSON.stringify({ ...settings, ...changes }) });

const cases: [situation: string, variables: Record<string, string>, isForWeb: boolean, mistakes: string[]][] = [
  ["a list with a value for each environment", write({ FEED_URL: ["a", "b", "c", "d", "e"] }), true, []],
  ["a setting that isn't used", write({ CONSENT_SCRIPT_ORIGIN: "" }), true, []],
  [
    "two values of a setting",
    { EXPO_PUBLIC_SETTINGS: write({}).EXPO_PUBLIC_SETTINGS.replace("{", '{ "FEED_URL" : "b",') },
    true,
    ["FEED_URL is there twice"],
  ],
  ["a space after an address", write({ FEED_URL: ["a", "b "] }), true, ["FEED_URL begins or ends with a space"]],
  ["no settings", { EXPO_PUBLIC_SETTINGS: "" }, true, ["EXPO_PUBLIC_SETTINGS is missing"]],
  [
    "a misspelt name",
    write({ FEED_URL: undefined, FEED_ULR: "a" }),
    true,
    ["FEED_ULR is not a setting", "FEED_URL is missing"],
  ],
  [
    "values of other types",
    write({ APP_ID: 1000000001, FEED_URL: ["a", 2], SUPPORT_URL: [] }),
    true,
    ["APP_ID", "FEED_URL", "SUPPORT_URL"].map(
      (name) => `${name} must be a text, or a list with a text for each environment`,
    ),
  ],
  [
    "a list of hosts",
    write({ TRUSTLY_DOMAINS: ["one.example", "two.example"] }),
    true,
    ["TRUSTLY_DOMAINS must be one text, with commas between hosts"],
  ],
  [
    "too many values",
    write({ FEED_URL: ["a", "b", "c", "d", "e", "f"] }),
    true,
    ["FEED_URL has more values than the 5 environments"],
  ],
  ["an app without an id", write({ BUNDLE_IDENTIFIER: "" }), false, ["BUNDLE_IDENTIFIER is empty"]],
  ["the page's address in a web client", write({ FEED_URL: "{origin}/graphql" }), true, []],
  [
    "the page's address on phones",
    write({ FEED_URL: "{origin}/graphql" }),
    false,
    ["FEED_URL has a placeholder that only browsers replace"],
  ],
  [
    "an unknown environment",
    { ...write({}), EXPO_PUBLIC_ENVIRONMENT: "prod" },
    false,
    ['EXPO_PUBLIC_ENVIRONMENT must be production or staging or dev or gli or playground, not "prod"'],
  ],
  [
    "a web client for an environment of phones",
    { ...write({}), EXPO_PUBLIC_ENVIRONMENT: "dev" },
    true,
    ['EXPO_PUBLIC_ENVIRONMENT must be production or staging, not "dev"'],
  ],
];

for (const [situation, variables, isForWeb, mistakes] of cases)
  test(`a release with ${situation}`, () =>
    assert.deepEqual(findWrongSettings({ EXPO_PUBLIC_ENVIRONMENT: "production", ...variables }, isForWeb), mistakes));
