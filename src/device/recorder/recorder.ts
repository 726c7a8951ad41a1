/** One call to a service or to the simulated phone. */
type RecordedCall = { service: string; call: string; parameters: unknown[] };

let calls: readonly RecordedCall[] = [];
const listeners = new Set<() => void>();

function change(next: readonly RecordedCall[]) {
  calls = next;
  for (const listener of listeners) listener();
}

export const record = (service: string, call: string, ...parameters: unknown[]) =>
  change([...calls, { service, call, parameters }]);

/** Returns the calls to one service, or to all, oldest first. */
export const recordedCalls = (service?: string) =>
  service ? calls.filter((recorded) => recorded.service === service) : calls;

export const forgetRecordedCalls = () => change([]);

export function onRecorded(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
