/** Whose sign-in has led back. "forgotten" is one that this tab has begun anew and still doesn't know. */
export type Sender = "own" | "foreign" | "forgotten";
