import { type TurboModule, TurboModuleRegistry } from "react-native";

/** Shows a provider's page over the app. The page leads back by a link. */
export interface Spec extends TurboModule {
  openURL(address: string): void;
  closeWebView(): void;
}

export default TurboModuleRegistry.get<Spec>("PaymentsWebView");
