import type { HostCalls, HostMessages, RawResponse } from "./contract.ts";

// The host is the Node process that runs Hermes. The Hermes program can only print and read files, so it prints its calls to the host and reads the results from a pipe.

const print: (line: string) => void = Reflect.get(globalThis, "print");
const commandLine: { getScriptArgs(): [string]; loadFile(path: string): Uint8Array } = Reflect.get(
  globalThis,
  "hermescli",
);
for (const name of ["$262", "alert", "createHeapSnapshot", "hermescli", "loadSegment", "print", "quit"])
  Reflect.deleteProperty(globalThis, name); // phones don't have these

const [pipe] = commandLine.getScriptArgs();
const utf8 = new TextDecoder();

export function notifyHost<Name extends keyof HostMessages>(name: Name, ...parameters: Parameters<HostMessages[Name]>) {
  print(JSON.stringify([name, ...parameters]));
}

export function callHost<Name extends keyof HostCalls>(
  name: Name,
  ...parameters: Parameters<HostCalls[Name]>
): Awaited<ReturnType<HostCalls[Name]>> {
  print(JSON.stringify([name, ...parameters]));
  return JSON.parse(utf8.decode(commandLine.loadFile(pipe)));
}

type PendingRequest = { resolve(response: RawResponse): void; reject(error: Error): void };
const requests = new Map<number, PendingRequest>();

/** All parameters of `fetch` except its first, the request's id. */
type RequestParameters = Parameters<HostMessages["fetch"]> extends [number, ...infer Rest] ? Rest : never;

export const request = (...parameters: RequestParameters) =>
  new Promise<RawResponse>((resolve, reject) => {
    const id = requests.size;
    requests.set(id, { resolve, reject });
    notifyHost("fetch", id, ...parameters);
  });
export const resolveFetch = (id: number, response: RawResponse) => requests.get(id)?.resolve(response);
export const rejectFetch = (id: number, reason: string) => requests.get(id)?.reject(new Error(reason));

export function reportError(error: unknown) {
  if (error instanceof Error) notifyHost("uncaught", `${error.name}: ${error.message}`, error.stack);
  else notifyHost("uncaught", String(error));
}

export function runAndReportErrors(work: () => void) {
  try {
    work();
  } catch (error) {
    reportError(error);
  }
}
