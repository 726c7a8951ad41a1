import { record } from "../recorder/recorder";
import { complianceModule } from "../simulatedPhone/compliance";
import { paymentsWindowModule, venmoModule } from "../simulatedPhone/payments";
import { phone } from "../simulatedPhone/phone";
import type { FindNativeModule, ListenToNativeModule } from "./types";

const modules: Record<string, object> = {
  RNGeoComplySdkWrapperModule: complianceModule,
  PaymentsWebView: paymentsWindowModule,
  PaysafeVenmoSDKModule: venmoModule,
  PerfKiller: { crashNativeMainThread: (message: string) => record("crash", "crashNativeMainThread", message) },
  OpenSettingsModule: { openPrivacySettings: () => record("settings", "openPrivacySettings") },
};

export const findNativeModule: FindNativeModule = <Module extends object>(name: string) =>
  (modules[name] ?? null) as Module | null;

export const listenToNativeModule: ListenToNativeModule = <Event>(
  name: string,
  event: string,
  listener: (event: Event) => void,
) =>
  phone.moduleEvents.listen((sent) => {
    if (sent.module === name && sent.event === event) listener(sent.payload as Event);
  });
