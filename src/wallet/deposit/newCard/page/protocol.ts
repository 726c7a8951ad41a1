/** The inputs of the card page. All but the texts stand in its script. */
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
  /** Cards that are declined more often than this are turned away. */
  badBinThreshold: number;
  /** Whether the bank confirms the payment with the user. */
  shouldTrigger3ds: boolean;
  /** The operator's site, which the bank shows to the user. */
  merchantUrl: string;
  placesScript: string;
};

/** The types of the messages from the card page. */
export const MESSAGE_TYPES = {
  SHOW_PICKER: "showPicker",
  BAD_BIN: "badBin",
  STATE: "state",
  DEPOSIT_SUCCESS: "depositSuccess",
  DEPOSIT_ERROR: "depositError",
} as const;

export const PAYSAFE_ERROR_TYPES = {
  /** The provider's script couldn't be loaded or set up. */
  INIT: "init",
  GENERIC: "generic",
  /** The provider doesn't accept this card. */
  NOT_SUPPORTED: "notSupported",
} as const;
