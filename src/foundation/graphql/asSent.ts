const sent = new WeakMap<object, unknown>();

/** Remembers an answer as it came, where the app has made something else of it. */
export const holdSent = (data: object | null, answer: unknown) => void (data && sent.set(data, answer));

/**
 * The `data` of a result as the service has sent it, with all its gaps. For where something is looked for: what can't be
 * read may be the very thing.
 */
export const asSent = (data: object): unknown => sent.get(data) ?? data;
