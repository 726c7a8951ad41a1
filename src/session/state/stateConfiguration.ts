import type { RichTextBlock } from "../../foundation/cms/richText";
import type { Shaped } from "../../foundation/rest/shape";
import type { configuredLeague, SliceOf, screenLink } from "./configuration/document";
import type { FeatureFlag, LinkButton } from "./configuration/slices";
import type { StateOption } from "./states";

/** Switches of one product. A missing one is off, unless its reader says otherwise. */
export type ProductFlag =
  | "default_opened_scoreboard"
  | "deposit_debit_card_enabled"
  | "deposit_enabled"
  | "deposit_instant_bank_transfers_enabled"
  | "deposit_pay_by_bank_enabled"
  | "deposit_paypal_enabled"
  | "deposit_venmo_enabled"
  | "enable_gradient_background_game_tray"
  | "enable_gradient_background_game_tray_android"
  | "enable_gradient_background_game_tray_ios"
  | "enable_id_pair"
  | "enable_inplay_current_value"
  | "enable_live_game_periods"
  | "enable_live_market_websockets"
  | "enable_quick_amounts_sheet"
  | "enable_share_and_reuse_lineups"
  | "enable_trustly_deposit_method"
  | "enable_trustly_kyc"
  | "game_tracker_enabled"
  | "guest_session_enabled"
  | "higher_multiplier_toggle_enabled"
  | "live_hub_enabled"
  | "native_sportsbook_enabled"
  | "reality_check_enabled"
  | "sbk_lobby_featured_bets_enabled"
  | "sbk_lobby_featured_events_enabled"
  | "scoreboard_enabled"
  | "search_bar_enabled"
  | "sgp_enabled"
  | "wallet_switcher_enabled"
  | "withdraw_enabled";

/** Switches of the whole app. */
export type AppFlag =
  | "baseball_bso_enabled"
  | "bonus_engine_v2_enabled"
  | "enable_nuvei"
  | "hide_deposit_ibt"
  | "hide_pay_by_bank_web"
  | "idpv_flow_enabled"
  | "idpv_flow_manage_cards_enabled"
  | "kyc_CTA_debit_only"
  | "prove_kyc_enabled";

/** A group of texts, by their keys. */
type Texts<Key extends string> = { [Each in Key]?: string };
type AnyTexts = Record<string, string>;

/** The groups of texts that belong to a product. */
export const ProductConfigKeys = {
  QuickAmounts: "Quick Amounts",
  ContentKeys: "Content Keys",
  ApiKeys: "API keys",
  Urls: "URLS",
  LobbyOrdering: "LobbyOrdering",
  LobbyFeatureLeague: "Feature League",
  FeaturedLineups: "Featured Lineups",
  PickslipConfig: "PickslipConfig",
} as const;

export type ProductTexts = {
  "Quick Amounts"?: AnyTexts;
  "Content Keys"?: Texts<"deposit.debitCard.description">;
  "API keys"?: Texts<"paysafe_username" | "paysafe_pub_key">;
  URLS?: Texts<"GEOCOMPLY_LICENSE_SERVER_URL" | "GEOCOMPLY_DECODE_PAYLOAD_URL" | "SUPPORT_URL">;
  LobbyOrdering?: AnyTexts;
  "Feature League"?: AnyTexts;
  "Featured Lineups"?: Texts<"max_picks_in_featured_lineup">;
  PickslipConfig?: Texts<"default_entry_amount">;
};

/** The groups of texts that belong to the whole app. */
export const GlobalConfigKeys = {
  Urls: "Urls",
  ApiKeys: "ApiKeys",
  SelfExclusionAdd: "SelfExclusionAdd",
  SelfExclusionAddDefault: "SelfExclusionAddDefault",
  UserSettings: "UserSettings",
  AppRateDialogSettings: "AppRateDialogSettings",
  QuickDepositButtonsFantasy: "QuickDepositButtonsFantasy",
  BeforeYouDepositInfo: "BeforeYouDepositInfo",
  FtdPrompt: "ftdPrompt",
  TransactionSettings: "TransactionSettings",
  AppUpdate: "AppUpdate",
} as const;

export type GlobalTexts = {
  Urls?: Texts<"RUDDERSTACK_PLANE_URL">;
  ApiKeys?: Texts<"BET_GENIUS_PRODUCT_NAME" | "RUDDERSTACK_WRITE_KEY">;
  SelfExclusionAdd?: Texts<"showInfoBox" | "showForm" | "shouldInfoBoxRedirect" | "showRedirectButton">;
  SelfExclusionAddDefault?: Texts<"self_exclusion_button_label">;
  UserSettings?: Texts<
    | "biometric_prompt_interval"
    | "biometric_polling_interval"
    | "prismic_cache_minutes"
    | "reality_check_interval"
    | "bad_bin_threshold"
  >;
  AppRateDialogSettings?: Texts<"min_entries" | "chance_android" | "chance_ios">;
  QuickDepositButtonsFantasy?: AnyTexts;
  BeforeYouDepositInfo?: Texts<"pickem" | "betting">;
  ftdPrompt?: AnyTexts;
  TransactionSettings?: Texts<
    "minimum_deposit" | "single_deposit_limit" | "single_withdrawal_limit" | "single_minimum_withdrawal_limit"
  >;
  AppUpdate?: Texts<"mandatoryVersion" | "recommendedVersion">;
};

export const AccountLinksKeys = { AccountLinks: "Account Links", AccountLinksWeb: "Account Links Web" } as const;

export type ConfiguredLeague = Shaped<typeof configuredLeague>;
export type ScreenLink = Shaped<typeof screenLink>;

export type LobbyComponentsSlice = SliceOf<"lobbycomponents">;
type SectionsOrderingSlice = SliceOf<"leaguepagetabsorder">;
export type TabSettingsSlice = SliceOf<"tabsettings">;
type AppMaintenanceSlice = SliceOf<"app_maintenance_settings">;
export type LaunchPromoSlice = SliceOf<"launchpromo">;

/** What a state says of one product. */
export type ProductConfig = {
  /** Contains the product's value. */
  uid: string;
  /** The active ones, in their order. */
  leagues: ConfiguredLeague[];
  screenLinks: ScreenLink[];
  keyValuePairs: ProductTexts;
  settings: { [Flag in ProductFlag]?: boolean };
  /** Codes of the states where this product can't be played now. */
  gameplayOfflineStates: string[];
  promohubUID: string;
  rafPromotionUid: string;
  faqQuestionsUid: string;
  reviveBannerUid: string;
  lobbyComponents?: LobbyComponentsSlice;
  appMaintenanceConfig?: AppMaintenanceSlice;
  tabSettings?: TabSettingsSlice;
  sectionsOrdering?: SectionsOrderingSlice;
};

/** What a state says of the whole app. */
export type GlobalSettings = {
  keyValuePairs: GlobalTexts;
  richTextsSlices: Record<string, RichTextBlock[]>;
  buttons: Record<string, LinkButton>;
  featureFlags: { [Flag in AppFlag]?: FeatureFlag };
  /** Ways to pay that are offered after a declined card, by their type. */
  depositSalvageOptions: Record<string, FeatureFlag>;
  /** The banner for a first deposit. */
  ftdSetting?: SliceOf<"ftd_settings">["primary"];
  launchPromo: LaunchPromoSlice[];
  /** The states to choose from. */
  statesSelector: StateOption[];
  stateAvailabilityImage?: SliceOf<"states_selector">["primary"];
};
