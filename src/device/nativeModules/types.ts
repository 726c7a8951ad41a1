import type { Spec as AdvertisingModule } from "./contracts/NativeAdvertisingModule";
import type { Spec as AnalyticsModule } from "./contracts/NativeAnalyticsModule";
import type { Spec as AndroidAdvertisingModule } from "./contracts/NativeAndroidAdvertisingModule";
import type { Spec as AttributionModule } from "./contracts/NativeAttributionModule";
import type { Spec as CustomerDataModule } from "./contracts/NativeCustomerDataModule";
import type { Spec as InfoModule } from "./contracts/NativeInfoModule";
import type { Spec as MarketingModule } from "./contracts/NativeMarketingModule";
import type { Spec as MonitoringModule } from "./contracts/NativeMonitoringModule";
import type { Spec as OpenSettingsModule } from "./contracts/NativeOpenSettingsModule";
import type { Spec as PaymentsWebView } from "./contracts/NativePaymentsWebView";
import type { Spec as PaysafeVenmoSDKModule } from "./contracts/NativePaysafeVenmoSDKModule";
import type { Spec as PerfKiller } from "./contracts/NativePerfKiller";
import type { Spec as RemoteConfigModule } from "./contracts/NativeRemoteConfigModule";
import type { Spec as RNGeoComplySdkWrapperModule } from "./contracts/NativeRNGeoComplySdkWrapperModule";
import type { Spec as SupportMessengerModule } from "./contracts/NativeSupportMessengerModule";

/** The app's own native modules. Phones' builds generate a class from each contract, which the module extends. */
export type NativeModules = {
  InfoModule: InfoModule;
  RNGeoComplySdkWrapperModule: RNGeoComplySdkWrapperModule;
  RemoteConfigModule: RemoteConfigModule;
  AnalyticsModule: AnalyticsModule;
  CustomerDataModule: CustomerDataModule;
  AttributionModule: AttributionModule;
  MarketingModule: MarketingModule;
  MonitoringModule: MonitoringModule;
  SupportMessengerModule: SupportMessengerModule;
  AndroidAdvertisingModule: AndroidAdvertisingModule;
  AdvertisingModule: AdvertisingModule;
  OpenSettingsModule: OpenSettingsModule;
  PaymentsWebView: PaymentsWebView;
  PaysafeVenmoSDKModule: PaysafeVenmoSDKModule;
  PerfKiller: PerfKiller;
};

/** Returns null when the build lacks the module, and always in browsers. */
export type FindNativeModule = <Name extends keyof NativeModules>(name: Name) => NativeModules[Name] | null;

/** Calls the listener with each event of a native module. Returns an unsubscribe function. */
export type ListenToNativeModule = <Event>(
  name: keyof NativeModules,
  event: string,
  listener: (event: Event) => void,
) => () => void;
