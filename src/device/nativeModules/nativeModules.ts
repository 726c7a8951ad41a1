import { type EventSubscription, NativeEventEmitter, type TurboModule, TurboModuleRegistry } from "react-native";

/** A native module of the app by its name; null when this build has none. Only phones' own bodies ask. */
export const findNativeModule = <Module extends object>(name: string) =>
  TurboModuleRegistry.get<TurboModule & Module>(name);

/** Hears a native module's events until the returned function is called. A missing module sends none. */
export function listenToNativeModule<Event>(name: string, event: string, listener: (event: Event) => void) {
  const module = findNativeModule(name);
  if (!module) return () => {};
  const emitter = new NativeEventEmitter(module as ConstructorParameters<typeof NativeEventEmitter>[0]);
  const subscription: EventSubscription = emitter.addListener(event, (heard) => listener(heard as Event));
  return () => subscription.remove();
}
