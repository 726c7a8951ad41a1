import { flag, ifReadable, number, oneOf, optional, orElse, orNull, record, text } from "../rest/shape";

/** GET /user/state */
export const FoundStateSchema = record({ data: record({ /** "00" where none is found. */ state: ifReadable(text) }) });

/** One wallet. Amounts are decimal texts, in dollars. */
export const WalletSchema = record({
  total: text,
  real_amount: text,
  bonus_amount: text,
  /** KivoBucks. */
  free_amount: text,
  real_currency: text,
  next_top_up: optional(number),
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
      FAILED_KYC_COUNT: number,
      CAN_DEPOSIT: optional(flag),
      CAN_WITHDRAW: optional(flag),
      IS_BIOMETRIC_ENABLED: flag,
      GLOBAL_USER_COHORT: text,
      GLOBAL_USER_EMAIL: text,
      GLOBAL_USER_ID: text,
      /** One of `DueDiligence`, or one that this app doesn't know. */
      USER_DUE_DILIGENCE: orNull(text),
      /** One of `DueDiligenceReasons`, or another. */
      USER_DUE_DILIGENCE_REASON: orNull(text),
      /** An ID scan may be offered for verification. */
      IDPV_ALLOWED_IN_KYC: flag,
      /** Only an ID scan verifies this user. */
      FORCE_IDPV: optional(flag),
      TRUSTLY_COMPLETED: optional(flag),
      APPSFLYER_ID: optional(orNull(text)),
      SITE_ID: optional(orNull(number)),
      IS_MFA_ENABLED: optional(flag),
      USER_IS_SELF_EXCLUDED: optional(flag),
      USER_CREATED_AT_TIMESTAMP_MS: optional(number),
    }),
  }),
  wallet: WalletSchema,
  fantasy_wallet: WalletSchema,
});

/** GET /auth/user/user-information */
export const UserInfoSchema = record({
  data: record({
    username: text,
    email: text,
    phone_number: text,
    phone_number_country_code: text,
    first_name: text,
    last_name: text,
    dob: record({ dob_day: number, dob_month: number, dob_year: number }),
    kyc_verified: flag,
    national_id: text,
    address: record({ street_name: text, city: text, state: text, post_code: text, country: text }),
    /** The promotion code of the registration. */
    signup_code: text,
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
