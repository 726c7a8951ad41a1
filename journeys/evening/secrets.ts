import type { Page } from "playwright-core";
import type { RecordedRequest } from "../../local-backend/core/recentRequests.ts";
import { newCard } from "../wallet/newCard.ts";

/**
 * The last four digits of the player's social security number. Begins with a 0, like the card's CVV, so that no amount or
 * id can match it by chance.
 */
export const ssn4 = "0317";

/** Matches a number that isn't part of a longer number, amount or id. */
const wholeNumber = (digits: string) => `(?<![\\w.-])${digits}(?![\\w-])`;

/**
 * Matches secrets in the app's requests: the values of fields whose name ends in "token", the phone's longitude, and JSON web tokens,
 * which begin with "eyJ".
 */
const sentSecrets = /(?<=[tT]oken["\\]*[=:]["\\]*|latlng=[\d.]+%2C)[\w.-]{6,}|eyJ[\w.-]+/g;

/**
 * Returns the parts of calls to vendors' SDKs, calls to the phone and console messages that contain a secret of the
 * player.
 */
export async function findSecrets(page: Page, consoleLines: string[], requests: RecordedRequest[]) {
  const calls = await page.evaluate(() =>
    JSON.stringify(window.phone?.calls(), (_, value) =>
      value instanceof Error ? { ...value, text: String(value) } : value,
    ),
  );
  const reports = [calls, ...consoleLines].join("\n");
  const secrets = [
    // The user enters the last four digits, and the service returns all nine.
    wholeNumber(`(?:123-?45-?)?${ssn4}`),
    newCard.number.replaceAll(" ", "[ -]?"),
    wholeNumber(newCard.cvv),
    // The signature of the location proof that is sent with a bet.
    "simulated-signature",
    ...new Set(JSON.stringify(requests).match(sentSecrets)),
  ];
  return secrets
    .map((secret) => reports.search(secret))
    .filter((index) => index >= 0)
    .map((index) => reports.slice(Math.max(0, index - 80), index + 40));
}
