import { NativeEventEmitter, type TurboModule, TurboModuleRegistry } from "react-native";
import type { FindNativeModule, ListenToNativeModule, NativeModules } from "./types";

type EmittingModule = TurboModule & NonNullable<ConstructorParameters<typeof NativeEventEmitter>[0]>;

export const findNativeModule: FindNativeModule = <Name extends keyof NativeModules>(name: Name) =>
  TurboModuleRegistry.get<NativeModules[Name]>(name) ?? null;

export const listenToNativeModule: ListenToNativeModule = <Event>(
  name: keyof NativeModules,
  event: string,
  listener: (event: Event) => void,
) => {
  const module = TurboModuleRegistry.get<EmittingModule>(name);
  if (!module) return () => {};
  const subscription = new NativeEventEmitter(module).addListener(event, (payload) => listener(payload as Event));
  return () => subscription.remove();
};
