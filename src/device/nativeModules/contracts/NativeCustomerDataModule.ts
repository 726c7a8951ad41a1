import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

export interface Spec extends TurboModule {
  start(settings: {
    writeKey: string;
    dataPlaneUrl: string;
    trackAppLifecycleEvents: boolean;
    recordScreenViews: boolean;
    /** Whether the service's own code may write to the log. */
    logs: boolean;
  }): Promise<void>;
  identify(userId: string, traits: CodegenTypes.UnsafeObject, options: CodegenTypes.UnsafeObject): void;
  /** Forgets who was identified. */
  reset(): void;
  track(event: string, properties: CodegenTypes.UnsafeObject): void;
}

export default TurboModuleRegistry.get<Spec>("CustomerDataModule");
