import { record } from "../recorder/recorder";
import { createService } from "./service";

type Options<Service> = {
  /** What the calls return as `value`. */
  results?: { [Call in keyof Service]?: (...parameters: never[]) => unknown };
  /** The methods that subscribe to the service's events. These calls aren't recorded. */
  subscriptions?: Partial<Service>;
};

/** A vendor's service on the simulated phone, which sends nothing and records the calls. */
export const createSimulatedService = <Service extends object>(
  name: string,
  { results = {}, subscriptions }: Options<Service> = {},
) =>
  createService<Service>(
    name,
    (call, parameters) => {
      record(name, call, ...parameters);
      const getResult = results[call as keyof Service] as ((...parameters: unknown[]) => unknown) | undefined;
      return getResult?.(...parameters);
    },
    subscriptions,
  );
