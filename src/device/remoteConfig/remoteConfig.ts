import { findNativeModule } from "../nativeModules/nativeModules";
import type { RemoteConfig, RemoteValues } from "./types";

type Module = {
  /** Null leaves the age to the service's own limit. */
  fetch(maxAgeSeconds: number | null): Promise<void>;
  activate(): Promise<boolean>;
  /** Answers at once. */
  getValues(): RemoteValues;
};

const find = () => findNativeModule<Module>("RemoteConfigModule");

function findOrFail() {
  const module = find();
  if (!module) throw new Error("RemoteConfigModule is missing");
  return module;
}

export const remoteConfig: RemoteConfig = {
  fetch: async (_address, maxAgeSeconds) => findOrFail().fetch(maxAgeSeconds ?? null),
  activate: async () => findOrFail().activate(),
  getValues: () => find()?.getValues() ?? {},
};
