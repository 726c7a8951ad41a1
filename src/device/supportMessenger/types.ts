import type { Answer } from "../vendors/service";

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
  logOut(): Promise<Answer>;
  updateUser(user: MessengerUser): void;
  present(): Promise<Answer>;
  /** Whether a button that opens the chat floats over the app. */
  setLauncherVisible(isVisible: boolean): void;
};
