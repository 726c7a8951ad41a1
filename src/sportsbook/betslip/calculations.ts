import { sum } from "../../foundation/money/money";
import type { ProducerStatus } from "./slip";

/** The highest odds that a bet may have. */
export const MAX_ODDS = 299;

export const isOptionOpen = (status: string, producerStatus: ProducerStatus, isPublished: boolean) =>
  status === "OPENED" && producerStatus === "UP" && isPublished;

/** An option can be neither open nor suspended: its status may be another word. */
export const isOptionSuspended = (status: string, producerStatus: ProducerStatus, isPublished: boolean) =>
  status === "SUSPENDED" || producerStatus === "DOWN" || !isPublished;

/** The key under which the odds of several selections of one event stand. */
export const generateSgpOddsId = (selectionIds: readonly string[], eventId: string) =>
  [...selectionIds, eventId].sort().join("-");

/**
 * Rounds what a number reads as: 1.005 gives 1.01, though in binary it lies below. The service rounds odds so, and a bet
 * must name them exactly.
 */
export function roundToTwoDecimals(value: number) {
  const shift = (number: number, places: number) => {
    const [digits, exponent] = number.toExponential().split("e");
    return Number(`${digits}e${Number(exponent) + places}`);
  };
  return shift(Math.round(shift(value, 2)), -2);
}

/** Free money isn't paid back, only what it wins. */
export const adjustOdds = (odds: number, isKivoBucks: boolean) => (isKivoBucks ? odds - 1 : odds);

type Stake = { stake?: number; isKivoBucks?: boolean };

/** What a stake pays at these odds, to the cent. Without odds that is nothing. */
export const adjustedPayout = (odds: number, { stake = 0, isKivoBucks = false }: Stake) =>
  odds ? sum(adjustOdds(odds, isKivoBucks) * stake) : 0;

/** "A, B & C" */
export const summarySentencesConjunctor = (sentences: readonly string[]) =>
  [sentences.slice(0, -1).join(", "), ...sentences.slice(-1)].filter(Boolean).join(" & ");
