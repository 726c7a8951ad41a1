/** When the service sent each response, from its `Date` header. */
const times = new WeakMap<object, number>();

/** The latest time that a service has sent, and when it arrived by the device's two clocks. */
let latest: { time: number; monotonic: number; wall: number } | undefined;

/**
 * Returns the current time by the services' clock, early by at most the time that a response needs. Returns undefined if none has arrived
 * since the device slept or its clock was set.
 */
export function getServiceTime() {
  if (!latest) return;
  const elapsed = performance.now() - latest.monotonic; // stops during sleep
  const isSameByWallClock = Math.abs(Date.now() - latest.wall - elapsed) < 1000;
  return isSameByWallClock ? latest.time + elapsed : undefined;
}

/** Remembers when the service sent the response, for `respondedAt` and `getServiceTime`. */
export function rememberResponseDate(response: unknown, headers: Headers) {
  const time = Date.parse(headers.get("Date") ?? "");
  if (Number.isNaN(time)) return;
  const known = getServiceTime();
  if (known === undefined || time > known) latest = { time, monotonic: performance.now(), wall: Date.now() };
  if (typeof response === "object" && response !== null) times.set(response, time);
}

/** Remembers the same date for an object that was made from a response. Returns that object. */
export function copyResponseDate<Copy extends object>(response: object, copy: Copy) {
  const time = times.get(response);
  if (time !== undefined) times.set(copy, time);
  return copy;
}

/**
 * Returns when a service sent this response, in ms by the service's clock, because the user's clock may be minutes off. `response` is
 * the result of a REST call or the `data` of a GraphQL result. Copies need `copyResponseDate`.
 *
 * Returns undefined if the service doesn't expose its `Date` header to browsers. Never use the user's clock instead.
 */
export const respondedAt = (response: object) => times.get(response);

/**
 * Returns how old something was when the service sent it, in ms by the service's clock: `ageAt(bets, bet.created_at)`. Returns
 * undefined if that is unknown.
 */
export function ageAt(response: object, createdAt: string | number | null) {
  const responseDate = respondedAt(response);
  if (responseDate === undefined || createdAt === null) return;
  const age = responseDate - new Date(createdAt).getTime();
  return Number.isNaN(age) ? undefined : age;
}
