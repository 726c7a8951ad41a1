import { createService, ServiceMissing } from "./service";

export function needPublishedPage() {
  if (location.protocol !== "https:") throw new ServiceMissing("This page isn't published; nothing is sent.");
}

/** The first screen comes first. */
const delayMs = 3000;

type Options<Service> = {
  /** Calls that need no package. */
  own?: Partial<Service>;
  /** Loads on pages that aren't published, too. The service's `start` decides what they may send. */
  isForLocalPages?: boolean;
};

/**
 * A vendor's service in a browser. Its package loads with the first call, but never before the first screen; until then
 * calls wait in their order. Only a published page sends anything: what runs on somebody's own machine isn't a visit.
 */
export const createBrowserService = <Service extends object>(
  name: string,
  load: () => Promise<object>,
  { own, isForLocalPages = false }: Options<Service> = {},
) => {
  let loaded: Promise<object> | undefined;
  return createService<Service>(
    name,
    async (call, parameters) => {
      if (!isForLocalPages) needPublishedPage();
      loaded ??= new Promise((resolve) => setTimeout(resolve, delayMs)).then(load);
      const service = (await loaded) as Record<string, (...parameters: unknown[]) => unknown>;
      return service[call]?.(...parameters);
    },
    own,
  );
};

/** For a service's `start`: a build without its key has no such service. */
export function needKey(...keys: string[]) {
  if (keys.includes("")) throw new ServiceMissing("This build has no key for the service; nothing is sent.");
}
