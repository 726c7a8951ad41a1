const requestTimes = new WeakMap<object, number>();
const rawData = new WeakMap<object, unknown>();

/** Remembers when a response was requested. */
export function rememberRequestTime(data: unknown, time: number) {
  if (typeof data !== "object" || data === null) return;
  for (const part of Object.values(data)) if (typeof part === "object" && part !== null) requestTimes.set(part, time);
}

/**
 * Returns when a part of a response was requested, by `performance.now()`. Data that were pushed after that time are newer. Works
 * only for the direct fields of a result's `data`.
 */
export const requestedAt = (part: object) => requestTimes.get(part);

/** Remembers the service's original data, which the app has changed to match the schema. */
export function rememberRawResponse(data: object | null, original: unknown) {
  if (data) rawData.set(data, original);
}

/**
 * Returns a result's `data` as the service has sent them, including records that can't be used. Use it to check whether
 * something exists: an unusable record still counts.
 */
export const rawResponse = (data: object): unknown => rawData.get(data) ?? data;

const listsWithGaps = new WeakSet<object>();

/** Remembers that the service has failed to deliver some of a list's records. */
export const rememberGaps = (list: readonly unknown[]) => void listsWithGaps.add(list);

/** Whether a record that the list lacks may exist, because the service has failed to deliver records or the whole list. */
export const hasGaps = (list: readonly unknown[] | null | undefined) => !list || listsWithGaps.has(list);
