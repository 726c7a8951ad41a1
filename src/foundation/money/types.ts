import type { GenericError } from "../rest/errors";

/** What the user wants, beginning with its kind: ["withdrawal", "25", "card-1"]. It is stored, so it holds no secret. */
export type Wish = readonly [kind: string, ...content: (string | number | boolean)[]];

export type Verdict = "done" | "refused" | "undecided";

export type Found<Effect> = {
  effect: Effect;
  /** How long ago it came about, as `ageAt` tells. 0 for what can happen only once, like a cancellation. */
  age: number | undefined;
};

/** How to fulfil a wish. An effect is what the service tells of it: an entry, a bet, a transaction. */
export type Movement<Effect> = {
  wish: Wish;
  /** Sends the request. Gives what the service answers. */
  send: () => Promise<Effect>;
  /** Reads all that looks like the wished, new or old. It is asked when an answer was lost, and after a refusal. */
  find: () => Promise<Found<Effect>[]>;
  /** What the service calls an effect. What the player has heard of is told from a new one by it. */
  idOf?: (effect: Effect) => string | undefined;
  /** Milliseconds after which `find` surely has what was sent. Without it, that is so at once. */
  foundWithin?: number;
  /**
   * Whether a refusal may follow from what the request itself has done before the network repeated it, as a lack of money
   * does. Then it is looked for as long as after a lost answer.
   */
  mayBeEcho?: (refusal: GenericError) => boolean;
  /**
   * Milliseconds after which the user has seen what came of a press, and wants it once more with the next one. Only for what
   * the device doesn't offer again by itself, as it does with the bets on a slip.
   */
  repeatedAfter?: number;
  /** Judges what was answered, and what is found: the history also lists deposits that have failed. */
  judge: (effect: Effect) => Verdict;
  /** Whether the user goes on from what is done, as on a payment page. Only that tells how it ends. */
  leadsOn?: (effect: Effect) => boolean;
  /** For a service that accepts a wish and decides later. */
  later?: Later<Effect>;
  /**
   * Notes an end that is "done" or "refused" wherever the next start would offer the same again. The wish is forgotten only
   * then: the app may be closed at any moment.
   */
  noteEnd?: (end: End<Effect>) => void;
};

export type Later<Effect> = {
  /** Reads the effect as it stands now. */
  read: (effect: Effect) => Promise<Effect>;
  /** Milliseconds before each time it is read. What is undecided after the last one stays unknown. */
  pauses: readonly number[];
  /** Hears the service's messages, which may come first. Gives the way to stop. */
  listen?: (tell: (change: (effect: Effect) => Effect) => void) => () => void;
};

export type End<Effect> =
  /** More than one effect where the request was carried out more than once. */
  | { is: "done"; effects: Effect[] }
  /** The service said no, to the request or later to its effects. */
  | { is: "refused"; refusal?: GenericError; effects: Effect[] }
  /** The answer was lost, and nothing has come of the request. The user may try again. */
  | { is: "missing" }
  /** Nobody can tell: the service can't be asked, or hasn't decided about these effects yet. */
  | { is: "unknown"; effects: Effect[] };

export const unknownEnd = <Effect>(effects: Effect[] = []): End<Effect> => ({ is: "unknown", effects });
