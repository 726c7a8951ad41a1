/** The values that are inserted into the card page. */
export type CardPageInputs = {
  titleStr: string;
  subtextStr: string;
  buttonStr: string;
  /** In dollars. */
  selectedAmount: number;
  /** The provider's public credentials. */
  username: string;
  pubKey: string;
  paysafeAccountId: number;
  paysafeEnv: string;
  paysafeSdk: string;
  userInfo: { first_name: string; last_name: string; phone_number: string; email: string };
  /** The highest decline rate of a bank's cards. Cards above it are rejected. */
  badBinThreshold: number;
  /** Whether the bank asks the user to confirm the payment (3-D Secure). */
  shouldTrigger3ds: boolean;
  /** The operator's site, which the bank shows to the user. */
  merchantUrl: string;
  /** The URL of Google's script that suggests addresses. */
  placesScript: string;
};

/** The types of the messages from the card page. */
export const MESSAGE_TYPES = {
  /** The user wants to choose the state of the billing address. */
  SHOW_PICKER: "showPicker",
  /** The card's bank declines too many payments. A BIN is the start of a card's number, which identifies the bank. */
  BAD_BIN: "badBin",
  /** The state was filled in with a suggested address. */
  STATE: "state",
  /** The card is accepted, but not charged yet. */
  DEPOSIT_SUCCESS: "depositSuccess",
  DEPOSIT_ERROR: "depositError",
} as const;
export type MessageType = (typeof MESSAGE_TYPES)[keyof typeof MESSAGE_TYPES];

export const PAYSAFE_ERROR_TYPES = {
  /** The provider's script couldn't be loaded or set up. */
  INIT: "init",
  GENERIC: "generic",
  /** The provider doesn't accept this card. */
  NOT_SUPPORTED: "notSupported",
} as const;
