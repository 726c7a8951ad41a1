import { type TurboModule, TurboModuleRegistry } from "react-native";

export interface Spec extends TurboModule {
  /** iOS calls it before each payment. Android is ready from the start. */
  initializeVenmoContext(): Promise<void>;
  /** Has the user agree in Venmo's app. Answers the token that pays; fails when there is none. */
  tokenizeVenmoPayment(
    amount: number,
    accountId: string,
    userId: string | null,
    firstName: string,
    lastName: string,
    email: string,
  ): Promise<string>;
}

export default TurboModuleRegistry.get<Spec>("PaysafeVenmoSDKModule");
