import type { Page } from "playwright-core";
import type { SeenRequest } from "../../local-backend/core/requests.ts";
import { newCard } from "../wallet/newCard.ts";

/** Begins with a 0, like the card's CVV, so that no amount or id can match it by chance. */
export const ssn4 = "0317";

const wholeNumber = (digits: string) => `(?<![\\w.-])${digits}(?![\\w-])`;

/** Matches tokens and the phone's longitude in requests. */
const sentSecrets = /(?<=[tT]oken["\\]*[=:]["\\]*|latlng=[\d.]+%2C)[\w.-]{6,}|eyJ[\w.-]+/g;

/** Returns where a secret of the player appears in calls to vendors' SDKs and the phone, or in the console. */
export async function findSecrets(page: Page, consoleLines: string[], requests: SeenRequest[]) {
  const calls = await page.evaluate(() =>
    JSON.stringify(window.phone?.calls(), (_, value) =>
      value instanceof Error ? { ...value, text: String(value) } : value,
    ),
  );
  const reports = [calls, ...consoleLines].join("\n");
  const secrets = [
    // The service returns all nine digits for the last four.
    wholeNumber(`(?:123-?45-?)?${ssn4}`),
    newCard.number.replaceAll(" ", "[ -]?"),
    wholeNumber(newCard.cvv),
    // The signature of the location proof that is sent with a bet.
    "simulated-signature",
    ...new Set(JSON.stringify(requests).match(sentSecrets)),
  ];
  return secrets
    .map((secret) => reports.search(secret))
    .filter((place) => place >= 0)
    .map((place) => reports.slice(Math.max(0, place - 80), place + 40));
}
