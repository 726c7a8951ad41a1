import { warnOnce } from "../warnings/warnings";

/** The result of a call. Failures are returned, not thrown, so that no service can break its caller. */
export type ServiceResult<Value = unknown> = { value: Value; error?: undefined } | { value?: undefined; error: Error };

/** This build or page has no access to the service. */
export class ServiceMissingError extends Error {}

type Send = (call: string, parameters: unknown[]) => unknown;

async function run(name: string, call: string, parameters: unknown[], send: Send): Promise<ServiceResult> {
  try {
    return { value: await send(call, parameters) };
  } catch (thrown) {
    const error = thrown instanceof Error ? thrown : new Error(String(thrown));
    // Only once, because the log itself sends to a service, which may be the one that fails.
    if (error instanceof ServiceMissingError) warnOnce(name, `[${name}] ${error.message}`);
    else warnOnce(`${name}.${call}`, `[${name}] ${call} failed`, error);
    return { error };
  }
}

/**
 * Creates a vendor's service with the calls of its contract. Each call runs `send` and returns a `ServiceResult`, except for
 * those in `overrides`.
 */
export const createService = <Service extends object>(name: string, send: Send, overrides: Partial<Service> = {}) =>
  new Proxy(overrides as Service, {
    /** Creates each call when it is first used, and keeps it beside the overrides. */
    get(knownCalls, call) {
      // A promise that resolves to the service looks for `then`, which must stay undefined.
      const isNewCall = typeof call === "string" && call !== "then" && !(call in knownCalls);
      if (isNewCall) Reflect.set(knownCalls, call, (...parameters: unknown[]) => run(name, call, parameters, send));
      return Reflect.get(knownCalls, call);
    },
  });
