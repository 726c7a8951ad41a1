import { record } from "../recorder/recorder";
import { complianceModule } from "../simulatedPhone/compliance";
import { paymentsWindowModule, venmoModule } from "../simulatedPhone/payments";
import { phone } from "../simulatedPhone/phone";
import type { FindNativeModule, ListenToNativeModule, NativeModules } from "./types";

const modules: { [Name in keyof NativeModules]?: object } = {
  RNGeoComplySdkWrapperModule: complianceModule,
  PaymentsWebView: paymentsWindowModule,
  PaysafeVenmoSDKModule: venmoModule,
  PerfKiller: { crashNativeMainThread: (message: string) => record("crash", "crashNativeMainThread", message) },
  OpenSettingsModule: { openPrivacySettings: () => record("settings", "openPrivacySettings") },
};

export const findNativeModule: FindNativeModule = <Name extends keyof NativeModules>(name: Name) =>
  (modules[name] ?? null) as NativeModules[Name] | null;

export const listenToNativeModule: ListenToNativeModule = <Event>(
  name: keyof NativeModules,
  event: string,
  listener: (event: Event) => void,
) =>
  phone.moduleEvents.listen((sent) => {
    if (sent.module === name && sent.event === event) listener(sent.payload as Event);
  });
