import type { NativeModules } from "../nativeModules/types";

export type EventParameters = {
  [name: string]: string | number | boolean | null | undefined | EventParameters[];
};

type AnalyticsModule = NativeModules["AnalyticsModule"];

/** The web client's project at the analytics service. */
type AnalyticsProject = {
  apiKey: string;
  authDomain: string;
  projectId: string;
  storageBucket: string;
  messagingSenderId: string;
  appId: string;
  measurementId: string;
};

export type Analytics = {
  /** Must run before the first event in browsers. Phones configure the project in their native part. */
  start(project: AnalyticsProject): void;
  /** Null when nobody is signed in. */
  setUserId(userId: string | null): void;
  /** Null removes a property. */
  setUserProperties(properties: Record<string, string | null>): void;
  setConsent(consent: Parameters<AnalyticsModule["setConsent"]>[0]): void;
  logEvent(name: string, parameters?: EventParameters): void;
  logScreenView(parameters: EventParameters): void;
  logPurchase(purchase: Parameters<AnalyticsModule["logPurchase"]>[0]): void;
};
