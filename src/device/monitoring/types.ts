import type { NativeModules } from "../nativeModules/types";

export type MonitoringSettings = Parameters<NativeModules["MonitoringModule"]["start"]>[0];

/** Remote logging, and what sessions, views and actions look like from outside. */
export type Monitoring = {
  start(settings: MonitoringSettings): void;
  log(level: "info" | "warn" | "error", message: string, context: object): void;
  setUser(user: { id: string }): void;
  clearUser(): void;
  startView(key: string, name: string): void;
  addAction(name: string, context?: object): void;
};
