import { sum } from "../../foundation/money/money";
import type { ProducerStatus } from "./slip";

/** The highest odds that a bet may have. */
export const MAX_ODDS = 299;

export const isOptionOpen = (status: string, producerStatus: ProducerStatus, isPublished: boolean) =>
  status === "OPENED" && producerStatus === "UP" && isPublished;

/** Not the opposite of `isOptionOpen`: the service has statuses besides "OPENED" and "SUSPENDED". */
export const isOptionSuspended = (status: string, producerStatus: ProducerStatus, isPublished: boolean) =>
  status === "SUSPENDED" || producerStatus === "DOWN" || !isPublished;

/** Returns the key of the common odds of several selections of one event. */
export const generateSgpOddsId = (selectionIds: readonly string[], eventId: string) =>
  // Devices have stored such keys, so their format and order must stay: sorted as text, "100-20-3".
  [...selectionIds, eventId].sort().join("-");

/** Whether `priceKey`, from `generateSgpOddsId`, belongs to the common odds of this selection and others. */
export const isPriceOfSelection = (priceKey: string, selectionId: string) => priceKey.split("-").includes(selectionId);

/**
 * Rounds the decimal notation: 1.005 becomes 1.01, although its binary value is below that. The service does the same, and
 * rejects a bet with different odds.
 */
export function roundToTwoDecimals(value: number) {
  // Changes the exponent in the text: 1.005 becomes 100.5, while 1.005 * 100 is 100.49999999999999.
  const movePoint = (number: number, places: number) => {
    const [digits, exponent] = number.toExponential().split("e");
    return Number(`${digits}e${Number(exponent) + places}`);
  };
  return movePoint(Math.round(movePoint(value, 2)), -2);
}

/** Returns the odds of a combination. */
export const multiplyOdds = (odds: readonly number[]) =>
  roundToTwoDecimals(odds.reduce((product, factor) => product * factor, 1));

/** Returns how many times the stake is paid out. A stake in Kivo Bucks isn't paid back with the winnings. */
export const adjustOdds = (odds: number, isKivoBucks: boolean) => (isKivoBucks ? odds - 1 : odds);

type Stake = { stake?: number; isKivoBucks?: boolean };

/** Returns the payout, rounded to the cent. 0 if the odds are unknown. */
export const adjustedPayout = (odds: number, { stake = 0, isKivoBucks = false }: Stake) =>
  odds ? sum(odds * stake, isKivoBucks ? -stake : 0) : 0;

/** Joins texts: "A, B & C". */
export const summarySentencesConjunctor = (sentences: readonly string[]) =>
  [sentences.slice(0, -1).join(", "), ...sentences.slice(-1)].filter(Boolean).join(" & ");
