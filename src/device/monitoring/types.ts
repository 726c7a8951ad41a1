export type MonitoringSettings = {
  clientToken: string;
  environment: string;
  applicationId: string;
  trackInteractions: boolean;
  trackResources: boolean;
  trackErrors: boolean;
  nativeCrashReports: boolean;
  firstPartyHosts: string[];
  /** Percent of the sessions that are recorded. */
  sessionSamplingRate: number;
};

/** Remote logging, and what sessions, views and actions look like from outside. */
export type Monitoring = {
  start(settings: MonitoringSettings): void;
  log(level: "info" | "warn" | "error", message: string, context: object): void;
  setUser(user: { id: string }): void;
  clearUser(): void;
  startView(key: string, name: string): void;
  addAction(name: string, context?: object): void;
};
