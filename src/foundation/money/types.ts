import type { GenericError } from "../rest/errors";

/** What the user wants, beginning with the kind: ["withdrawal", "25", "card-1"]. It is stored, so it must not contain secrets. */
export type PaymentIntent = readonly [kind: string, ...content: (string | number | boolean)[]];

/** Plain data that the payment's message needs besides the intent, like who requested it. They are stored with the intent. */
export type PaymentDetails = { readonly [name: string]: unknown };

export type Verdict = "done" | "refused" | "undecided";

export type Found<Effect> = {
  effect: Effect;
  /** How long ago it was created, from `ageAt`. 0 for what can happen only once, like a cancellation. */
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
  /** Returns the service's id of an effect. It distinguishes acknowledged effects from new ones. */
  idOf?: (effect: Effect) => string | undefined;
  /** The longest time in ms until `find` returns a new effect. Defaults to 0. */
  foundWithin?: number;
  /**
   * Cancels what an earlier press has started and the user hasn't finished, like a payment page in another tab, because the user
   * could pay on both. Returns whether there was anything to cancel.
   */
  takeBack?: (effects: Effect[]) => Promise<boolean>;
  /**
   * Returns whether the request itself may have caused the rejection, because it succeeded before the network repeated it. An
   * example is insufficient funds. The search then takes as long as after a lost answer.
   */
  mayBeEcho?: (refusal: GenericError) => boolean;
  /**
   * The time in ms after which the same intent is a new payment, because the user has seen the first one's result by then. Not for
   * intents that the app offers again after a restart, like the bets in a slip.
   */
  repeatedAfter?: number;
  /** Judges the answer and what `find` returns, because the history includes failed payments. */
  judge: (effect: Effect) => Verdict;
  /** Returns the reason why the service rejected an effect, if its record has one. */
  refusalOf?: (effect: Effect) => GenericError | undefined;
  /** Returns whether the user has to continue elsewhere, like on a payment page, which then decides the outcome. */
  leadsOn?: (effect: Effect) => boolean;
  /** For services that accept a request and decide later. */
  later?: Later<Effect>;
  /**
   * Removes whatever would offer the same payment again after a restart. Called once, with an outcome that is "done" or "refused",
   * before the intent is deleted, because the app may be closed at any moment.
   */
  noteEnd?: (outcome: PaymentOutcome<Effect>) => void;
};

export type Later<Effect> = {
  /** Returns the effect's current state. */
  read: (effect: Effect) => Promise<Effect>;
  /** The pauses in ms before each read. If the service hasn't decided after the last one, the outcome is unknown. */
  pauses: readonly number[];
  /** Subscribes to the service's messages, which may come earlier. Returns an unsubscribe function. */
  listen?: (tell: (change: (effect: Effect) => Effect) => void) => () => void;
};

export type PaymentOutcome<Effect> =
  /** There is more than one effect if the request was carried out more than once. */
  | { status: "done"; effects: Effect[] }
  /** The service has rejected the request, or later its effects. */
  | { status: "refused"; refusal?: GenericError; effects: Effect[] }
  /** The answer was lost, and the request had no effect. The user may try again. */
  | { status: "missing" }
  /**
   * The service doesn't answer, or hasn't decided about these effects yet. `refusal` is an error that may have been the answer to a
   * repetition of the request. `isUnanswered` means that the last search got no answer.
   */
  | { status: "unknown"; refusal?: GenericError; effects: Effect[]; isUnanswered?: true };

export const unknownOutcome = <Effect>(effects: Effect[] = []): PaymentOutcome<Effect> => ({
  status: "unknown",
  effects,
});

/** The outcome that a message shows. "requested" and "missing" may still change. */
export type ShownOutcome = PaymentOutcome<unknown>["status"] | "requested";

/**
 * Identifies a payment in the message that shows its outcome. The payment stays pending, and the next home screen shows its outcome
 * again, until the message was read and has acknowledged it. It is plain data, so that it can be a screen's param.
 */
export type OutcomeNotice = {
  intent: PaymentIntent;
  /** Distinguishes this attempt from later ones with the same intent. */
  sentAt?: number;
  details?: PaymentDetails;
  shown: ShownOutcome;
};

export type Noticed<Effect> = PaymentOutcome<Effect> & { notice: OutcomeNotice };
