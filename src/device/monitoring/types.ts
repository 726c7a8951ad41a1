import type { NativeModules } from "../nativeModules/types";

type Settings = Parameters<NativeModules["MonitoringModule"]["start"]>[0];

/** Remote logging, and monitoring of sessions, views and actions. */
export type Monitoring = {
  start(settings: Settings): void;
  log(level: "info" | "warn" | "error", message: string, context: object): void;
  setUser(user: { id: string }): void;
  clearUser(): void;
  startView(key: string, name: string): void;
  addAction(name: string, context?: object): void;
};
