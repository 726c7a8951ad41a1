import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

export interface Spec extends TurboModule {
  start(settings: {
    writeKey: string;
    dataPlaneUrl: string;
    trackAppLifecycleEvents: boolean;
    recordScreenViews: boolean;
    /** Whether the service's SDK logs. */
    logs: boolean;
  }): Promise<void>;
  identify(userId: string, traits: CodegenTypes.UnsafeObject, options: CodegenTypes.UnsafeObject): void;
  /** Forgets the identified user. */
  reset(): void;
  track(event: string, properties: CodegenTypes.UnsafeObject): void;
}

export default TurboModuleRegistry.get<Spec>("CustomerDataModule");
