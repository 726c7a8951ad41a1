import { flag, id, ifReadable, number, numeric, oneOf, orElse, orNull, record, text } from "../rest/shape";

/** GET /user/state */
export const FoundStateSchema = record({ data: record({ /** "00" where none is found. */ state: ifReadable(text) }) });

/** One wallet. Amounts are decimal texts, in dollars. */
export const WalletSchema = record({
  total: text,
  real_amount: text,
  bonus_amount: text,
  /** KivoBucks. */
  free_amount: text,
  real_currency: orElse(text, "USD"),
});

/** GET /auth/wallet/balances */
export const BalancesSchema = record({
  /** The sportsbook's. */
  wallet: WalletSchema,
  fantasy_wallet: WalletSchema,
});

/** GET /auth/user/config */
export const UserConfigSchema = record({
  data: record({
    config: record({
      /** The user's identity is verified. */
      USER_KYC: flag,
      HAS_USER_DEPOSITED: flag,
      FAILED_KYC_COUNT: orElse(numeric, 0),
      CAN_WITHDRAW: ifReadable(flag),
      IS_BIOMETRIC_ENABLED: orElse(flag, false),
      GLOBAL_USER_ID: id,
      /** One of `DueDiligence`, or one that this app doesn't know. */
      USER_DUE_DILIGENCE: orNull(text),
      /** One of `DueDiligenceReasons`, or another. */
      USER_DUE_DILIGENCE_REASON: orNull(text),
      /** An ID scan may be offered for verification. */
      IDPV_ALLOWED_IN_KYC: orElse(flag, false),
      /** Only an ID scan verifies this user. */
      FORCE_IDPV: ifReadable(flag),
      TRUSTLY_COMPLETED: ifReadable(flag),
      APPSFLYER_ID: ifReadable(text),
      USER_IS_SELF_EXCLUDED: ifReadable(flag),
      USER_CREATED_AT_TIMESTAMP_MS: ifReadable(number),
    }),
  }),
});

const ifTold = ifReadable(text);

/** GET /auth/user/user-information */
export const UserInfoSchema = record({
  data: record({
    username: ifTold,
    email: orElse(text, ""),
    phone_number: ifTold,
    phone_number_country_code: ifTold,
    first_name: orElse(text, ""),
    last_name: orElse(text, ""),
    dob: ifReadable(record({ dob_day: number, dob_month: number, dob_year: number })),
    kyc_verified: ifReadable(flag),
    national_id: ifTold,
    address: ifReadable(
      record({ street_name: ifTold, city: ifTold, state: ifTold, post_code: ifTold, country: ifTold }),
    ),
    /** The promotion code of the registration. */
    signup_code: ifTold,
  }),
});

/** GET /auth/user/settings. A choice that this app doesn't know counts as none. */
export const UserSettingsSchema = record({
  data: record({
    /** Changed projections of picks are taken without asking. */
    accept_all_odds_changes: orElse(flag, false),
    /** Which changed odds of the sportsbook a bet takes without asking. */
    accept_multiplier_changes: orElse(oneOf("NONE", "HIGHER", "ALL"), "NONE"),
    accept_edge_combos: orElse(oneOf("UNDEFINED", "ENABLED", "DISABLED"), "UNDEFINED"),
    odds_format: orElse(oneOf("DECIMAL", "AMERICAN"), "DECIMAL"),
  }),
});
