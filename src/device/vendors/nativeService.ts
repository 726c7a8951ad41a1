import { findNativeModule } from "../nativeModules/nativeModules";
import type { NativeModules } from "../nativeModules/types";
import { createService, ServiceMissingError } from "./service";

type Calls = Partial<Record<string, (...parameters: unknown[]) => unknown>>;
type AddedMethods<Service, Name extends keyof NativeModules> = Omit<Service, keyof NativeModules[Name]>;

/** A vendor's service behind a native module. `addedMethods` implements the service's calls that aren't the module's. */
export const createNativeService = <Service extends object, Name extends keyof NativeModules>(
  moduleName: Name,
  { addedMethods }: { addedMethods: AddedMethods<Service, Name> },
) =>
  createService<Service>(
    moduleName,
    (call, parameters) => {
      const module = findNativeModule(moduleName) as Calls | null;
      if (!module) throw new ServiceMissingError("This build has no such native module; nothing is sent.");
      const method = module[call];
      if (!method) throw new Error("The native module has no such method.");
      return method(...parameters);
    },
    addedMethods as Partial<Service>,
  );
