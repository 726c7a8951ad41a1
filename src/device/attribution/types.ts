import type { NativeModules } from "../nativeModules/types";
import type { Answer } from "../vendors/service";
import type { ResolvedDeepLink } from "./resolvedDeepLink";

export type AttributionSettings = Parameters<NativeModules["AttributionModule"]["start"]>[0];

/** Tells which advertisement an install came from, and resolves the links of campaigns. */
export type Attribution = {
  start(settings: AttributionSettings): Promise<Answer>;
  /** Hears resolved links until the returned function is called. */
  onDeepLink(listener: (link: ResolvedDeepLink) => void): () => void;
  setCustomerUserId(userId: string): void;
  /** The service's id of this install; may be missing or empty. */
  getInstallId(): Promise<Answer<string | null | undefined>>;
};
