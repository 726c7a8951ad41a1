import { type TurboModule, TurboModuleRegistry } from "react-native";

export interface Spec extends TurboModule {
  /** Called before each payment on iOS. Android doesn't need it. */
  initializeVenmoContext(): Promise<void>;
  /** Asks the user for approval in Venmo's app. Returns the payment token, or fails without one. */
  tokenizeVenmoPayment(
    /** In dollars. */
    amount: number,
    accountId: string,
    userId: string | null,
    firstName: string,
    lastName: string,
    email: string,
  ): Promise<string>;
}

export default TurboModuleRegistry.get<Spec>("PaysafeVenmoSDKModule");
