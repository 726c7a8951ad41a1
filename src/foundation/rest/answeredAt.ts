const times = new WeakMap<object, number>();

/** Remembers when the service sent the answer, for `answeredAt`. */
export function rememberTime(answer: unknown, headers: Headers) {
  const time = Date.parse(headers.get("Date") ?? "");
  if (typeof answer === "object" && answer !== null && !Number.isNaN(time)) times.set(answer, time);
}

/** Copies an answer's time to an object that was made from it. Returns that object. */
export function copyTime<Read extends object>(answer: object, read: Read) {
  const time = times.get(answer);
  if (time !== undefined) times.set(read, time);
  return read;
}

/**
 * Returns when a service sent this answer, in ms by the service's clock, because the user's clock may be minutes off. `answer` is
 * the result of a REST call or the `data` of a GraphQL result, but not a copy of them.
 *
 * Returns undefined if the service doesn't expose its `Date` header to browsers. Never use the user's clock instead.
 */
export const answeredAt = (answer: object) => times.get(answer);

/**
 * Returns how old something was when the service sent it, in ms by the service's clock: `ageAt(bets, bet.created_at)`. Returns
 * undefined if that is unknown.
 */
export function ageAt(answer: object, createdAt: string | number | null) {
  const age = (answeredAt(answer) ?? Number.NaN) - new Date(createdAt ?? Number.NaN).getTime();
  return Number.isNaN(age) ? undefined : age;
}
