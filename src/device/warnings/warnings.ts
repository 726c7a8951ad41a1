/** Something that a capability could not do. Nobody called for it, so the log is the place to say it. */
type Notice = { message: string; error?: unknown };

let hear: ((notice: Notice) => void) | undefined;
const unheard: Notice[] = [];
const given = new Set<string>();

/** Gives a notice once in the app's life for each `subject`. */
export function warnOnce(subject: string, message: string, error?: unknown) {
  if (given.has(subject)) return;
  given.add(subject);
  const notice = { message, error };
  if (hear) hear(notice);
  else unheard.push(notice);
}

/** The log listens here; it also gets what was noticed before it did. */
export function onWarning(listener: (notice: Notice) => void) {
  hear = listener;
  unheard.splice(0).forEach(listener);
}
