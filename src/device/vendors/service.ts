import { warnOnce } from "../warnings/warnings";

/** What a service answers. A failure is an answer too, so that no call can break its caller. */
export type Answer<Value = unknown> = { value: Value; error?: undefined } | { value?: undefined; error: Error };

/** This build has no way to the service. */
export class ServiceMissing extends Error {}

type Send = (call: string, parameters: unknown[]) => unknown;

async function answer(name: string, call: string, parameters: unknown[], send: Send): Promise<Answer> {
  try {
    return { value: await send(call, parameters) };
  } catch (thrown) {
    const error = thrown instanceof Error ? thrown : new Error(String(thrown));
    // Said once: the log itself sends what it is told to a service that may be the one that fails.
    if (error instanceof ServiceMissing) warnOnce(name, `[${name}] ${error.message}`);
    else warnOnce(`${name}.${call}`, `[${name}] ${call} failed`, error);
    return { error };
  }
}

/**
 * A vendor's service as an object with the calls of its contract. Each goes to `send`, but for those that `own` holds,
 * and ends in an `Answer`; a contract that promises nothing leaves it unread.
 */
export const createService = <Service extends object>(name: string, send: Send, own: Partial<Service> = {}) =>
  new Proxy(own as Service, {
    get(held, call) {
      const isAsked = typeof call === "string" && call !== "then" && !(call in held);
      if (isAsked) Reflect.set(held, call, (...parameters: unknown[]) => answer(name, call, parameters, send));
      return Reflect.get(held, call);
    },
  });
