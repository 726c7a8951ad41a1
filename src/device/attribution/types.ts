import type { NativeModules } from "../nativeModules/types";
import type { ServiceResult } from "../vendors/service";

type Settings = Parameters<NativeModules["AttributionModule"]["start"]>[0];

/** A link of a campaign, resolved by the service. */
type ResolvedDeepLink = { deepLinkStatus: string; data?: Record<string, unknown> };

/** Finds out which advertisement led to an install, and resolves the links of campaigns. */
export type Attribution = {
  start(settings: Settings): Promise<ServiceResult>;
  /** Calls the listener with each resolved link. Returns an unsubscribe function. */
  onDeepLink(listener: (link: ResolvedDeepLink) => void): () => void;
  setCustomerUserId(userId: string): void;
  /** Returns the service's id for this install, which may be missing or empty. */
  getInstallId(): Promise<ServiceResult<string | null | undefined>>;
};
