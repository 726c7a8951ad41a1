import { record } from "../recorder/recorder";
import { createService } from "./service";

type Options<Service> = {
  /** What the recorded calls return. By default they return nothing. */
  mocks?: { [Call in keyof Service]?: (...parameters: never[]) => unknown };
  /** Methods that aren't recorded, like subscriptions. */
  unrecorded?: Partial<Service>;
};

/** A vendor's service on the simulated phone, which sends nothing and records the calls. */
export const createRecordedService = <Service extends object>(
  name: string,
  { mocks = {}, unrecorded }: Options<Service> = {},
) =>
  createService<Service>(
    name,
    (call, parameters) => {
      record(name, call, ...parameters);
      const mock = mocks[call as keyof Service] as ((...parameters: unknown[]) => unknown) | undefined;
      return mock?.(...parameters);
    },
    unrecorded,
  );
