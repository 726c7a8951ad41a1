import { findNativeModule } from "../nativeModules/nativeModules";
import type { NativeModules } from "../nativeModules/types";
import { createService, ServiceMissing } from "./service";

type Calls = Partial<Record<string, (...parameters: unknown[]) => unknown>>;
/** What the module's contract lacks must be written here. */
type Own<Service, Name extends keyof NativeModules> = Omit<Service, keyof NativeModules[Name]>;

/** A vendor's service behind the native module of that name, which has a method for each call. */
export const createNativeService = <Service extends object, Name extends keyof NativeModules>(
  moduleName: Name,
  own: Own<Service, Name>,
) =>
  createService<Service>(
    moduleName,
    (call, parameters) => {
      const module = findNativeModule(moduleName) as Calls | null;
      if (!module) throw new ServiceMissing("This build has no such native module; nothing is sent.");
      const method = module[call];
      if (!method) throw new Error("The native module has no such method.");
      return method(...parameters);
    },
    own as Partial<Service>,
  );
