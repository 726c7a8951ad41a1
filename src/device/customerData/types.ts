import type { NativeModules } from "../nativeModules/types";
import type { ServiceResult } from "../vendors/service";

export type CustomerDataSettings = Parameters<NativeModules["CustomerDataModule"]["start"]>[0];

export type CustomerData = {
  start(settings: CustomerDataSettings): Promise<ServiceResult>;
  identify(userId: string, traits: object, options: object): void;
  /** Forgets the identified user. */
  reset(): void;
  track(event: string, properties: object): void;
};
