import { NativeEventEmitter, type TurboModule, TurboModuleRegistry } from "react-native";
import type { FindNativeModule, ListenToNativeModule } from "./types";

export const findNativeModule: FindNativeModule = <Module extends object>(name: string) =>
  TurboModuleRegistry.get<TurboModule & Module>(name) ?? null;

type Emitting = ConstructorParameters<typeof NativeEventEmitter>[0];

export const listenToNativeModule: ListenToNativeModule = <Event>(
  name: string,
  event: string,
  listener: (event: Event) => void,
) => {
  const module = findNativeModule<NonNullable<Emitting>>(name);
  if (!module) return () => {};
  const subscription = new NativeEventEmitter(module).addListener(event, (heard) => listener(heard as Event));
  return () => subscription.remove();
};
