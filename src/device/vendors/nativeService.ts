import { findNativeModule } from "../nativeModules/nativeModules";
import { createService, ServiceMissing } from "./service";

type Calls = Record<string, ((...parameters: unknown[]) => unknown) | undefined>;

/** A vendor's service behind the native module of that name, which has a method for each call. */
export const createNativeService = <Service extends object>(moduleName: string, own?: Partial<Service>) =>
  createService<Service>(
    moduleName,
    (call, parameters) => {
      const module = findNativeModule<Calls>(moduleName);
      if (!module) throw new ServiceMissing("This build has no such native module; nothing is sent.");
      const method = module[call];
      if (!method) throw new Error("The native module has no such method.");
      return method(...parameters);
    },
    own,
  );
