import type { ServiceResult } from "../vendors/service";

export type MessengerUser = {
  email?: string;
  userId?: string;
  name?: string;
  phone?: string;
  customAttributes?: Record<string, unknown>;
};

/** The chat with the support team. */
export type SupportMessenger = {
  logIn(user: MessengerUser): void;
  logOut(): Promise<ServiceResult>;
  updateUser(user: MessengerUser): void;
  present(): Promise<ServiceResult>;
  /** Shows or hides a floating button that opens the chat. */
  setLauncherVisible(isVisible: boolean): void;
};
