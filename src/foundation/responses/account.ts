import {
  flag,
  id,
  number,
  numeric,
  oneOf,
  orNull,
  record,
  text,
  undefinedIfInvalid,
  withDefault,
} from "../rest/schema";

/** GET /user/state */
export const DetectedStateSchema = record({
  data: record({ /** "00" if none was found. */ state: undefinedIfInvalid(text) }),
});

/** Amounts are decimal strings, in dollars. */
export const WalletSchema = record({
  total: text,
  real_amount: text,
  bonus_amount: text,
  /** KivoBucks. */
  free_amount: text,
  real_currency: withDefault(text, "USD"),
});

/** GET /auth/wallet/balances */
export const BalancesSchema = record({
  /** The sportsbook's wallet. */
  wallet: WalletSchema,
  fantasy_wallet: WalletSchema,
});

/** GET /auth/user/config */
export const UserConfigSchema = record({
  data: record({
    config: record({
      /** Whether the user's identity is verified. */
      USER_KYC: flag,
      HAS_USER_DEPOSITED: flag,
      FAILED_KYC_COUNT: withDefault(numeric, 0),
      CAN_WITHDRAW: undefinedIfInvalid(flag),
      IS_BIOMETRIC_ENABLED: withDefault(flag, false),
      GLOBAL_USER_ID: id,
      /** One of `DueDiligence`, or an unknown value. */
      USER_DUE_DILIGENCE: orNull(text),
      /** One of `DueDiligenceReasons`, or an unknown value. */
      USER_DUE_DILIGENCE_REASON: orNull(text),
      /** Whether the user may verify their identity by an ID scan. */
      IDPV_ALLOWED_IN_KYC: withDefault(flag, false),
      /** Whether only an ID scan can verify this user. */
      FORCE_IDPV: undefinedIfInvalid(flag),
      TRUSTLY_COMPLETED: undefinedIfInvalid(flag),
      APPSFLYER_ID: undefinedIfInvalid(text),
      USER_IS_SELF_EXCLUDED: undefinedIfInvalid(flag),
      USER_CREATED_AT_TIMESTAMP_MS: undefinedIfInvalid(number),
    }),
  }),
});

const textIfValid = undefinedIfInvalid(text);

/** GET /auth/user/user-information */
export const UserInfoSchema = record({
  data: record({
    username: textIfValid,
    email: withDefault(text, ""),
    phone_number: textIfValid,
    phone_number_country_code: textIfValid,
    first_name: withDefault(text, ""),
    last_name: withDefault(text, ""),
    dob: undefinedIfInvalid(record({ dob_day: number, dob_month: number, dob_year: number })),
    kyc_verified: undefinedIfInvalid(flag),
    national_id: textIfValid,
    address: undefinedIfInvalid(
      record({
        street_name: textIfValid,
        city: textIfValid,
        state: textIfValid,
        post_code: textIfValid,
        country: textIfValid,
      }),
    ),
    /** The promotion code of the registration. */
    signup_code: textIfValid,
  }),
});

/** GET /auth/user/settings. Unknown values count as the default. */
export const UserSettingsSchema = record({
  data: record({
    /** Whether changed projections of picks are accepted without asking. */
    accept_all_odds_changes: withDefault(flag, false),
    /** Which changed odds of the sportsbook are accepted without asking. */
    accept_multiplier_changes: withDefault(oneOf("NONE", "HIGHER", "ALL"), "NONE"),
    accept_edge_combos: withDefault(oneOf("UNDEFINED", "ENABLED", "DISABLED"), "UNDEFINED"),
    odds_format: withDefault(oneOf("DECIMAL", "AMERICAN"), "DECIMAL"),
  }),
});
