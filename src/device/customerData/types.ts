import type { NativeModules } from "../nativeModules/types";
import type { Answer } from "../vendors/service";

export type CustomerDataSettings = Parameters<NativeModules["CustomerDataModule"]["start"]>[0];

export type CustomerData = {
  start(settings: CustomerDataSettings): Promise<Answer>;
  identify(userId: string, traits: object, options: object): void;
  /** Forgets who was identified. */
  reset(): void;
  track(event: string, properties: object): void;
};
