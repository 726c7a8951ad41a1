import { record } from "../recorder/recorder";
import { createService } from "./service";

type Answers<Service> = { [Call in keyof Service]?: (...parameters: never[]) => unknown };

/** A vendor's service on the simulated phone: calls go to the recorder, and `answers` plays the vendor. */
export const createRecordedService = <Service extends object>(
  name: string,
  answers: Answers<Service> = {},
  own?: Partial<Service>,
) =>
  createService<Service>(
    name,
    (call, parameters) => {
      record(name, call, ...parameters);
      const play = answers[call as keyof Service] as ((...parameters: unknown[]) => unknown) | undefined;
      return play?.(...parameters);
    },
    own,
  );
