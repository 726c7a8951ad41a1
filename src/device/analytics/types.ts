import type { NativeModules } from "../nativeModules/types";

export type EventParameters = {
  [name: string]: string | number | boolean | null | undefined | EventParameters[];
};

export type AnalyticsConsent = Parameters<NativeModules["AnalyticsModule"]["setConsent"]>[0];

export type Purchase = Parameters<NativeModules["AnalyticsModule"]["logPurchase"]>[0];

/** The browser's own project at the service; phones hold theirs in their native part. */
export type AnalyticsProject = {
  apiKey: string;
  authDomain: string;
  projectId: string;
  storageBucket: string;
  messagingSenderId: string;
  appId: string;
  measurementId: string;
};

export type Analytics = {
  /** Names the project that a browser reports to; a phone needs no start. What is reported before it is lost. */
  start(project: AnalyticsProject): void;
  /** Null for nobody. */
  setUserId(userId: string | null): void;
  /** Null takes a property back. */
  setUserProperties(properties: Record<string, string | null>): void;
  setConsent(consent: AnalyticsConsent): void;
  logEvent(name: string, parameters?: EventParameters): void;
  logScreenView(parameters: EventParameters): void;
  logPurchase(purchase: Purchase): void;
};
