import { findNativeModule } from "../nativeModules/nativeModules";
import { warnOnce } from "../warnings/warnings";
import type { RemoteConfig, RemoteValues } from "./types";

const find = () => findNativeModule("RemoteConfigModule");

function findOrFail() {
  const module = find();
  if (module) return module;
  const message = "[RemoteConfigModule] This build has no such native module; no remote value is set.";
  warnOnce("RemoteConfigModule", message);
  throw new Error(message);
}

export const remoteConfig: RemoteConfig = {
  fetch: async (_address, maxAgeSeconds) => findOrFail().fetch(maxAgeSeconds ?? null),
  activate: async () => findOrFail().activate(),
  getValues: () => (find()?.getValues() as RemoteValues | undefined) ?? {},
};
