import { flag, id, ifReadable, number, numeric, oneOf, orElse, orNull, record, text } from "../rest/shape";

/** GET /user/state */
export const FoundStateSchema = record({ data: record({ /** "00" if none was found. */ state: ifReadable(text) }) });

/** Amounts are decimal strings, in dollars. */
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
      FAILED_KYC_COUNT: orElse(numeric, 0),
      CAN_WITHDRAW: ifReadable(flag),
      IS_BIOMETRIC_ENABLED: orElse(flag, false),
      GLOBAL_USER_ID: id,
      /** One of `DueDiligence`, or an unknown value. */
      USER_DUE_DILIGENCE: orNull(text),
      /** One of `DueDiligenceReasons`, or an unknown value. */
      USER_DUE_DILIGENCE_REASON: orNull(text),
      /** Whether the user may verify their identity by an ID scan. */
      IDPV_ALLOWED_IN_KYC: orElse(flag, false),
      /** Whether only an ID scan can verify this user. */
      FORCE_IDPV: ifReadable(flag),
      TRUSTLY_COMPLETED: ifReadable(flag),
      APPSFLYER_ID: ifReadable(text),
      USER_IS_SELF_EXCLUDED: ifReadable(flag),
      USER_CREATED_AT_TIMESTAMP_MS: ifReadable(number),
    }),
  }),
});

const maybeText = ifReadable(text);

/** GET /auth/user/user-information */
export const UserInfoSchema = record({
  data: record({
    username: maybeText,
    email: orElse(text, ""),
    phone_number: maybeText,
    phone_number_country_code: maybeText,
    first_name: orElse(text, ""),
    last_name: orElse(text, ""),
    dob: ifReadable(record({ dob_day: number, dob_month: number, dob_year: number })),
    kyc_verified: ifReadable(flag),
    national_id: maybeText,
    address: ifReadable(
      record({ street_name: maybeText, city: maybeText, state: maybeText, post_code: maybeText, country: maybeText }),
    ),
    /** The promotion code of the registration. */
    signup_code: maybeText,
  }),
});

/** GET /auth/user/settings. Unknown values count as the default. */
export const UserSettingsSchema = record({
  data: record({
    /** Whether changed projections of picks are accepted without asking. */
    accept_all_odds_changes: orElse(flag, false),
    /** Which changed odds of the sportsbook are accepted without asking. */
    accept_multiplier_changes: orElse(oneOf("NONE", "HIGHER", "ALL"), "NONE"),
    accept_edge_combos: orElse(oneOf("UNDEFINED", "ENABLED", "DISABLED"), "UNDEFINED"),
    odds_format: orElse(oneOf("DECIMAL", "AMERICAN"), "DECIMAL"),
  }),
});
