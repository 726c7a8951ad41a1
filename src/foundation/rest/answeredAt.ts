const times = new WeakMap<object, number>();

/** Remembers the time of an answer, for `answeredAt`. */
export function holdTime(answer: unknown, headers: Headers) {
  const time = Date.parse(headers.get("Date") ?? "");
  if (typeof answer === "object" && answer !== null && !Number.isNaN(time)) times.set(answer, time);
}

/** Makes the time of an answer that of what was read from it, too. */
export function keepTime<Read extends object>(answer: object, read: Read) {
  const time = times.get(answer);
  if (time !== undefined) times.set(read, time);
  return read;
}

/**
 * When a service gave this answer, in milliseconds by its own clock: the user's may be minutes off. It takes what a REST
 * call gave or the `data` of a GraphQL result, and knows no copies of them.
 *
 * Undefined where nobody can tell: browsers hide the `Date` header of a service that doesn't expose it. Never put the
 * user's clock in its place.
 */
export const answeredAt = (answer: object) => times.get(answer);

/**
 * How old something was when a service told of it, in milliseconds by the service's clock: `ageAt(bets, bet.created_at)`.
 * Undefined where nobody can tell.
 */
export function ageAt(answer: object, createdAt: string | number | null) {
  const age = (answeredAt(answer) ?? Number.NaN) - new Date(createdAt ?? Number.NaN).getTime();
  return Number.isNaN(age) ? undefined : age;
}
