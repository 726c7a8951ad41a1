import type { GenericError } from "../rest/errors";

/** What the user asks for, beginning with its kind: ["withdrawal", "25", "card-1"]. It is stored, so it holds no secret. */
export type PaymentIntent = readonly [kind: string, ...content: (string | number | boolean)[]];

/** Plain data that a message of a payment needs beside its intent, like who asked for it. It is stored with the intent. */
export type PaymentDetails = { readonly [name: string]: unknown };

export type Verdict = "done" | "refused" | "undecided";

export type Found<Effect> = {
  effect: Effect;
  /** How long ago it came about, as `ageAt` tells. 0 for what can happen only once, like a cancellation. */
  age: number | undefined;
};

/** How to carry out an intent. An effect is the service's own record of it: an entry, a bet, a transaction. */
export type Movement<Effect> = {
  intent: PaymentIntent;
  details?: PaymentDetails;
  /** Sends the request, and returns what the service answers. */
  send: () => Promise<Effect>;
  /** Finds everything that matches the intent, new or old. It runs after a lost answer, and after a refusal. */
  find: () => Promise<Found<Effect>[]>;
  /** The service's id of an effect. It tells what the user has already acknowledged from what is new. */
  idOf?: (effect: Effect) => string | undefined;
  /** The longest time in ms until `find` lists what was sent. Without it, that is so at once. */
  foundWithin?: number;
  /**
   * Takes back what an earlier press has begun and nobody has finished, like a payment page that another tab still shows: both
   * could be paid. Returns whether there was any.
   */
  takeBack?: (effects: Effect[]) => Promise<boolean>;
  /**
   * Whether a refusal may follow from what the request itself has done before the network repeated it, as a lack of money
   * does. Then it is looked for as long as after a lost answer.
   */
  mayBeEcho?: (refusal: GenericError) => boolean;
  /**
   * The time in ms after which the user has seen what came of a press, and means another payment with the next one. Only for
   * what the device doesn't offer again by itself, as it does with the bets on a slip.
   */
  repeatedAfter?: number;
  /** Judges what was answered, and what is found: the history also lists deposits that have failed. */
  judge: (effect: Effect) => Verdict;
  /** Why the service refused an effect, where its record says so. */
  refusalOf?: (effect: Effect) => GenericError | undefined;
  /** Whether the user goes on from what is done, as on a payment page. Only that page tells the outcome. */
  leadsOn?: (effect: Effect) => boolean;
  /** For a service that accepts a request and decides later. */
  later?: Later<Effect>;
  /**
   * Stores an outcome that is "done" or "refused" wherever the next start would offer the same again. The intent is forgotten
   * only then: the app may be closed at any moment.
   */
  noteEnd?: (outcome: PaymentOutcome<Effect>) => void;
};

export type Later<Effect> = {
  /** Reads the effect as it stands now. */
  read: (effect: Effect) => Promise<Effect>;
  /** The pauses in ms before each read. What is undecided after the last one stays unknown. */
  pauses: readonly number[];
  /** Listens for the service's messages, which may come first. Returns an unsubscribe function. */
  listen?: (tell: (change: (effect: Effect) => Effect) => void) => () => void;
};

export type PaymentOutcome<Effect> =
  /** More than one effect where the request was carried out more than once. */
  | { is: "done"; effects: Effect[] }
  /** The service said no, to the request or later to its effects. */
  | { is: "refused"; refusal?: GenericError; effects: Effect[] }
  /** The answer was lost, and nothing has come of the request. The user may try again. */
  | { is: "missing" }
  /**
   * Nobody can tell: the service can't be asked, or hasn't decided about these effects yet. `refusal` is the answer to the
   * request where it may have come to its repetition. `isUnanswered` says that the last search had no answer.
   */
  | { is: "unknown"; refusal?: GenericError; effects: Effect[]; isUnanswered?: true };

export const unknownOutcome = <Effect>(effects: Effect[] = []): PaymentOutcome<Effect> => ({ is: "unknown", effects });

/** What the user reads of a payment. "requested" and "missing" may still turn out otherwise. */
export type ShownOutcome = PaymentOutcome<unknown>["is"] | "requested";

/**
 * Names a payment in the message that shows its outcome. The message acknowledges it once it was read: until then the payment
 * is pending, and the next home shows its outcome. It is plain data, for the params of a screen.
 */
export type OutcomeNotice = {
  intent: PaymentIntent;
  /** Tells this attempt from a later one of the same intent. */
  sentAt?: number;
  details?: PaymentDetails;
  shown: ShownOutcome;
};

export type Noticed<Effect> = PaymentOutcome<Effect> & { notice: OutcomeNotice };
