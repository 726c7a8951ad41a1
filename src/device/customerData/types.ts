import type { Answer } from "../vendors/service";

export type CustomerDataSettings = {
  writeKey: string;
  dataPlaneUrl: string;
  trackAppLifecycleEvents: boolean;
  recordScreenViews: boolean;
  /** Whether the service's own code may write to the log. */
  logs: boolean;
};

export type CustomerData = {
  start(settings: CustomerDataSettings): Promise<Answer>;
  identify(userId: string, traits: object, options: object): void;
  /** Forgets who was identified. */
  reset(): void;
  track(event: string, properties: object): void;
};
