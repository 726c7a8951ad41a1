import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

export interface Spec extends TurboModule {
  start(settings: {
    clientToken: string;
    environment: string;
    applicationId: string;
    trackInteractions: boolean;
    trackResources: boolean;
    trackErrors: boolean;
    nativeCrashReports: boolean;
    firstPartyHosts: string[];
    /** The percentage of sessions that are reported. */
    sessionSamplingRate: number;
  }): void;
  /** The level is "info", "warn" or "error". */
  log(level: string, message: string, context: CodegenTypes.UnsafeObject): void;
  setUser(user: { id: string }): void;
  clearUser(): void;
  startView(key: string, name: string): void;
  addAction(name: string, context: CodegenTypes.UnsafeObject | null): void;
}

export default TurboModuleRegistry.get<Spec>("MonitoringModule");
