import type { Answer } from "../vendors/service";

export type AttributionSettings = {
  devKey: string;
  isDebug: boolean;
  /** The app's number in the iOS store. */
  appId: string;
  onInstallConversionDataListener: boolean;
  onDeepLinkListener: boolean;
  /** How many seconds the first report waits for the user's answer to the iOS tracking prompt. */
  timeToWaitForATTUserAuthorization: number;
};

/** A link of the service, resolved to what its campaign means by it. */
export type ResolvedDeepLink = { deepLinkStatus: string; data?: Record<string, unknown> };

/** Tells which advertisement an install came from, and resolves the links of campaigns. */
export type Attribution = {
  start(settings: AttributionSettings): Promise<Answer>;
  /** Hears resolved links until the returned function is called. */
  onDeepLink(listener: (link: ResolvedDeepLink) => void): () => void;
  setCustomerUserId(userId: string): void;
  /** The service's id of this install; may be missing or empty. */
  getInstallId(): Promise<Answer<string | null | undefined>>;
};
