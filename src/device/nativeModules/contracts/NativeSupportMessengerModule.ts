import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from "react-native";

/** The chat with the support team. */
export interface Spec extends TurboModule {
  /** `email`, `userId`, `name`, `phone` and `customAttributes`, as far as they are known. */
  logIn(user: CodegenTypes.UnsafeObject): void;
  logOut(): Promise<void>;
  updateUser(user: CodegenTypes.UnsafeObject): void;
  present(): Promise<void>;
  /** Whether a button that opens the chat floats over the app. */
  setLauncherVisible(isVisible: boolean): void;
}

export default TurboModuleRegistry.get<Spec>("SupportMessengerModule");
