import { createService, ServiceMissingError } from "./service";

/** A vendor's service that the web client doesn't have. All calls fail, and the log gets one warning. */
export const createAbsentService = <Service extends object>(name: string, overrides?: Partial<Service>) =>
  createService<Service>(
    name,
    () => {
      throw new ServiceMissingError("The web client has no such service; nothing is sent.");
    },
    overrides,
  );
