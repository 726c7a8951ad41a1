const times = new WeakMap<object, number>();

/** Remembers the time of an answer, for `answeredAt`. */
export function holdTime(answer: unknown, headers: Headers) {
  const time = Date.parse(headers.get("Date") ?? "");
  if (typeof answer === "object" && answer !== null && !Number.isNaN(time)) times.set(answer, time);
}

/**
 * When a service gave this answer, in milliseconds by its own clock: the user's may be minutes off. It takes what a REST
 * call gave, or the `data` of a GraphQL result, and knows no copies of them.
 *
 * Undefined where nobody can tell: browsers hide the `Date` header of a service that doesn't expose it. Never put the
 * user's clock in its place.
 */
export const answeredAt = (answer: object) => times.get(answer);
