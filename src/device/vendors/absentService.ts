import { createService, ServiceMissing } from "./service";

/** A vendor's service that this build doesn't reach: calls go nowhere, which the log says once. */
export const createAbsentService = <Service extends object>(name: string, own?: Partial<Service>) =>
  createService<Service>(
    name,
    () => {
      throw new ServiceMissing("The web client has no such service; nothing is sent.");
    },
    own,
  );
