/** Others were at work for too long. What was asked for has not been begun. */
export class NoTurnError extends Error {
  name = "NoTurnError";
}
