type Warning = { message: string; error?: unknown };

let currentListener: ((warning: Warning) => void) | undefined;
const earlierWarnings: Warning[] = [];
const warnedSubjects = new Set<string>();

/** Logs that a capability couldn't do something. Only the first warning about each `subject` is logged. */
export function warnOnce(subject: string, message: string, error?: unknown) {
  if (warnedSubjects.has(subject)) return;
  warnedSubjects.add(subject);
  const warning = { message, error };
  if (currentListener) currentListener(warning);
  else earlierWarnings.push(warning);
}

/** Sets the log's listener. It first gets the warnings that had no listener. */
export function setWarningListener(listener: (warning: Warning) => void) {
  currentListener = listener;
  earlierWarnings.splice(0).forEach(listener);
}
