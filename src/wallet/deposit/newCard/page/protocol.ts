/** What the page is told. All but the texts stands in its script. */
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
  /** A card whose payments are declined more often is turned away. */
  badBinThreshold: number;
  /** Whether the bank asks the user about the payment. */
  shouldTrigger3ds: boolean;
  /** The operator's site, which the bank names to the user. */
  merchantUrl: string;
  placesScript: string;
};

/** What the card page tells the app. */
export const MESSAGE_TYPES = {
  SHOW_PICKER: "showPicker",
  BAD_BIN: "badBin",
  STATE: "state",
  DEPOSIT_SUCCESS: "depositSuccess",
  DEPOSIT_ERROR: "depositError",
} as const;

export const PAYSAFE_ERROR_TYPES = {
  /** The provider's script could not be loaded or set up. */
  INIT: "init",
  GENERIC: "generic",
  /** The provider doesn't take this card. */
  NOT_SUPPORTED: "notSupported",
} as const;
