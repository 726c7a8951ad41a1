import { READING_TIME } from "../../device/presses/strayTaps";
import { AcceptMultiplierChanges, defaultUserSettings } from "../../session/account/userSettings";
import type { Price, SbkBetSlipState } from "./slip";

type State = Readonly<SbkBetSlipState>;

export const agreedOddsOf = ({ odds, agreedOdds = odds }: Price) => agreedOdds;

/** The odds that the user can have read: not yet those that came a moment ago. A clock of an earlier run may be ahead. */
export function readableOdds({ odds, shownOdds, changedAt = Number.NEGATIVE_INFINITY }: Price) {
  const age = performance.now() - changedAt;
  return (age >= 0 && age < READING_TIME ? shownOdds : odds) || undefined;
}

/** The price at other odds, or at 0 while nobody tells them. Odds that nobody could read never count as agreed to. */
export function movePrice<Priced extends Price>(price: Priced, odds: number): Priced {
  if (odds === price.odds) return price;
  const shownOdds = readableOdds(price);
  return { ...price, odds, shownOdds, agreedOdds: price.agreedOdds ?? shownOdds, changedAt: performance.now() };
}

/** Whether the user still has to hear of the odds, by whatever setting. */
export const isChanged = (price: Price) => price.odds > 0 && price.odds !== agreedOddsOf(price);

/** Whether the user has agreed to the odds, or the user's settings do. */
export function isAccepted(price: Price, { userSettings }: State) {
  const { accept_multiplier_changes: accepted } = userSettings ?? defaultUserSettings;
  if (!isChanged(price) || accepted === AcceptMultiplierChanges.ALL) return true;
  return accepted === AcceptMultiplierChanges.HIGHER && price.odds > agreedOddsOf(price);
}

const changesOf = (prices: Readonly<Record<string, Price>>) =>
  Object.fromEntries(
    Object.entries(prices).flatMap(([key, price]) =>
      isChanged(price) ? [[key, price.shownOdds ?? agreedOddsOf(price)]] : [],
    ),
  );

/** The slip's prices one kind at a time. Changes hold the odds before them, until they are accepted. */
export const readPrices = ({ options, sgpPrices }: State) => ({
  /** By `generateSgpOddsId`; false where the selections exclude each other. */
  sgpOdds: Object.fromEntries(
    Object.entries(sgpPrices).flatMap(([key, { odds, isConflicting }]): [string, number | false][] =>
      isConflicting ? [[key, false]] : odds ? [[key, odds]] : [],
    ),
  ),
  oddsChanges: changesOf(options),
  sgpOddsChanges: changesOf(sgpPrices),
});
