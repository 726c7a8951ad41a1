import type { ExpoConfig } from "expo/config";

type Manifest = NonNullable<NonNullable<ExpoConfig["ios"]>["privacyManifests"]>;
type Collected = { for: ("AppFunctionality" | "Analytics" | "DeveloperAdvertising")[]; isTracking?: boolean };

const service: Collected = { for: ["AppFunctionality"] };
const measured: Collected = { for: ["AppFunctionality", "Analytics"] };
/** Follows users into other companies' apps, but only those who have allowed it. */
const tracked: Collected = { for: ["Analytics", "DeveloperAdvertising"], isTracking: true };

/** What leaves an iPhone, by the store's own names. All of it belongs to an account. */
const collected: Record<string, Collected> = {
  Name: service,
  EmailAddress: { for: ["AppFunctionality", "Analytics", "DeveloperAdvertising"] },
  PhoneNumber: service,
  PhysicalAddress: service,
  PaymentInfo: service,
  PreciseLocation: service,
  PhotosorVideos: service, // of an ID
  OtherDataTypes: service, // date of birth, and the digits that prove who somebody is
  CustomerSupport: service,
  PurchaseHistory: measured,
  UserID: { ...tracked, for: ["AppFunctionality", ...tracked.for] },
  DeviceID: tracked,
  ProductInteraction: tracked,
  CrashData: measured,
  PerformanceData: measured,
  OtherDiagnosticData: measured,
};

/** What the app store is told. Vendors' own manifests name the addresses that track. */
export const privacyManifest: Manifest = {
  NSPrivacyTracking: true,
  NSPrivacyCollectedDataTypes: Object.entries(collected).map(([type, { for: purposes, isTracking = false }]) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
    NSPrivacyCollectedDataTypeLinked: true,
    NSPrivacyCollectedDataTypeTracking: isTracking,
    NSPrivacyCollectedDataTypePurposes: purposes.map((purpose) => `NSPrivacyCollectedDataTypePurpose${purpose}`),
  })),
};
