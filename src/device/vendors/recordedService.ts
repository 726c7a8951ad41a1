import { record } from "../recorder/recorder";
import { createService } from "./service";

type Mocks<Service> = { [Call in keyof Service]?: (...parameters: never[]) => unknown };

/** A vendor's service on the simulated phone. Records all calls except those in `overrides`, and returns what `mocks` return. */
export const createRecordedService = <Service extends object>(
  name: string,
  mocks: Mocks<Service> = {},
  overrides?: Partial<Service>,
) =>
  createService<Service>(
    name,
    (call, parameters) => {
      record(name, call, ...parameters);
      const mock = mocks[call as keyof Service] as ((...parameters: unknown[]) => unknown) | undefined;
      return mock?.(...parameters);
    },
    overrides,
  );
