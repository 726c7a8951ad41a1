import { findNativeModule } from "../nativeModules/nativeModules";
import { noticeOnce } from "../notices/notices";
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
  if (module) return module;
  const message = "[RemoteConfigModule] This build has no such native module; no remote value is set.";
  noticeOnce("RemoteConfigModule", message);
  throw new Error(message);
}

export const remoteConfig: RemoteConfig = {
  fetch: async (_address, maxAgeSeconds) => findOrFail().fetch(maxAgeSeconds ?? null),
  activate: async () => findOrFail().activate(),
  getValues: () => find()?.getValues() ?? {},
};
