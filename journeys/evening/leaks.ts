import type { Page } from "playwright-core";
import type { SeenRequest } from "../../local-backend/core/requests.ts";
import { newCard } from "../wallet/newCard.ts";

/** Like the card's code it begins with a 0, as no amount and no id does: neither is met by chance. */
export const ssn4 = "0317";

const alone = (digits: string) => `(?<![\\w.-])${digits}(?![\\w-])`;

/** Tokens, and the longitude of the phone. */
const sentSecrets = /(?<=[tT]oken["\\]*[=:]["\\]*|latlng=[\d.]+%2C)[\w.-]{6,}|eyJ[\w.-]+/g;

/** What services, the phone and the console were told of the player's secrets, with the words around it. */
export async function findLeaks(page: Page, said: string[], requests: SeenRequest[]) {
  const calls = await page.evaluate(() =>
    JSON.stringify(window.phone?.calls(), (_, value) =>
      value instanceof Error ? { ...value, text: String(value) } : value,
    ),
  );
  const told = [calls, ...said].join("\n");
  const secrets = [
    // The service answers the last four digits with all nine.
    alone(`(?:123-?45-?)?${ssn4}`),
    newCard.number.replaceAll(" ", "[ -]?"),
    alone(newCard.cvv),
    // A bet's proof of its place bears it.
    "simulated-signature",
    ...new Set(JSON.stringify(requests).match(sentSecrets)),
  ];
  return secrets
    .map((secret) => told.search(secret))
    .filter((place) => place >= 0)
    .map((place) => told.slice(Math.max(0, place - 80), place + 40));
}
