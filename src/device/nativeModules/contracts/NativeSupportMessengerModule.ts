import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

/** The chat with the support team. */
export interface Spec extends TurboModule {
  /** The user has `email`, `userId`, `name`, `phone` and `customAttributes`. Unknown ones are missing. */
  logIn(user: CodegenTypes.UnsafeObject): void;
  logOut(): Promise<void>;
  updateUser(user: CodegenTypes.UnsafeObject): void;
  present(): Promise<void>;
  /** Shows or hides a floating button that opens the chat. */
  setLauncherVisible(isVisible: boolean): void;
}

export default TurboModuleRegistry.get<Spec>("SupportMessengerModule");
