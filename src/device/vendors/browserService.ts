import { createService, ServiceMissingError } from "./service";

/** Throws on a page without https, so that development doesn't count as visits. */
export function requirePublishedPage() {
  if (location.protocol !== "https:") throw new ServiceMissingError("This page isn't published; nothing is sent.");
}

type Options<Service> = {
  /** Calls that work without the package. */
  overrides?: Partial<Service>;
  /** Whether unpublished pages load the package, too. The service's `start` must then decide what they may send. */
  isForLocalPages?: boolean;
  /** How long to wait before loading the package, in ms. By default long enough not to delay the first screen. */
  loadingDelay?: number;
};

/**
 * A vendor's service in browsers. The first call loads its package after a delay. Calls wait until it has loaded, and
 * then run in order.
 */
export const createBrowserService = <Service extends object>(
  name: string,
  load: () => Promise<object>,
  { overrides, isForLocalPages = false, loadingDelay = 3000 }: Options<Service> = {},
) => {
  let loaded: Promise<object> | undefined;
  return createService<Service>(
    name,
    async (call, parameters) => {
      if (!isForLocalPages) requirePublishedPage();
      loaded ??= new Promise((resolve) => setTimeout(resolve, loadingDelay)).then(load);
      const service = (await loaded) as Record<string, (...parameters: unknown[]) => unknown>;
      return service[call]?.(...parameters);
    },
    overrides,
  );
};

/** Called by a service's `start`. Throws when the build's settings lack a key. */
export function requireKeys(...keys: string[]) {
  if (keys.includes("")) throw new ServiceMissingError("This build has no key for the service; nothing is sent.");
}

/** A vendor's service that the web client doesn't have. Calls fail, except for the `overrides`, and the log gets one warning. */
export const createAbsentService = <Service extends object>(name: string, overrides?: Partial<Service>) =>
  createService<Service>(
    name,
    () => {
      throw new ServiceMissingError("The web client has no such service; nothing is sent.");
    },
    overrides,
  );
