import { type TurboModule, TurboModuleRegistry } from "react-native";

/** Shows a payment provider's page over the app. The page ends by opening a link to the app. */
export interface Spec extends TurboModule {
  openURL(address: string): void;
  closeWebView(): void;
}

export default TurboModuleRegistry.get<Spec>("PaymentsWebView");
