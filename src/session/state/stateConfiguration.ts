import type { RichTextBlock } from "../../foundation/cms/prismicClient";
import { Product } from "../../foundation/product";
import type { Infer } from "../../foundation/rest/schema";
import type { ConfiguredLeagueSchema, ScreenLinkSchema, SliceOf } from "./configuration/document";
import type { FeatureFlag, LinkButton } from "./configuration/slices";
import type { AppFlag, ProductFlag } from "./flags";
import type { StateOption } from "./states";

type Settings<Key extends string> = { [Name in Key]?: string };
type AnySettings = Record<string, string>;

/** The groups of settings that belong to a product. */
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

export type ProductKeyValues = {
  "Quick Amounts"?: AnySettings;
  "Content Keys"?: Settings<"deposit.debitCard.description">;
  "API keys"?: Settings<"paysafe_username" | "paysafe_pub_key">;
  URLS?: Settings<"GEOCOMPLY_LICENSE_SERVER_URL" | "GEOCOMPLY_DECODE_PAYLOAD_URL" | "SUPPORT_URL">;
  LobbyOrdering?: AnySettings;
  "Feature League"?: AnySettings;
  "Featured Lineups"?: Settings<"max_picks_in_featured_lineup">;
  PickslipConfig?: Settings<"default_entry_amount">;
};

/** The groups of settings that belong to the whole app. */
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

export type AppKeyValues = {
  Urls?: Settings<"RUDDERSTACK_PLANE_URL">;
  ApiKeys?: Settings<"BET_GENIUS_PRODUCT_NAME" | "RUDDERSTACK_WRITE_KEY">;
  SelfExclusionAdd?: Settings<"showInfoBox" | "showForm" | "shouldInfoBoxRedirect" | "showRedirectButton">;
  SelfExclusionAddDefault?: Settings<"self_exclusion_button_label">;
  UserSettings?: Settings<
    | "biometric_prompt_interval"
    | "biometric_polling_interval"
    | "prismic_cache_minutes"
    | "reality_check_interval"
    | "bad_bin_threshold"
  >;
  AppRateDialogSettings?: Settings<"min_entries" | "chance_android" | "chance_ios">;
  QuickDepositButtonsFantasy?: AnySettings;
  BeforeYouDepositInfo?: Settings<"pickem" | "betting">;
  ftdPrompt?: AnySettings;
  TransactionSettings?: Settings<
    "minimum_deposit" | "single_deposit_limit" | "single_withdrawal_limit" | "single_minimum_withdrawal_limit"
  >;
  AppUpdate?: Settings<"mandatoryVersion" | "recommendedVersion">;
};

export const AccountLinksKeys = { AccountLinks: "Account Links", AccountLinksWeb: "Account Links Web" } as const;

export type ConfiguredLeague = Infer<typeof ConfiguredLeagueSchema>;
export type ScreenLink = Infer<typeof ScreenLinkSchema>;

export type LobbyComponentsSlice = SliceOf<"lobbycomponents">;
type SectionsOrderingSlice = SliceOf<"leaguepagetabsorder">;
export type TabSettingsSlice = SliceOf<"tabsettings">;
type AppMaintenanceSlice = SliceOf<"app_maintenance_settings">;
export type LaunchPromoSlice = SliceOf<"launchpromo">;

/** A state's configuration of one product. */
export type ProductConfig = {
  /** Contains the `Product` value. */
  uid: string;
  /** The active leagues, in display order. */
  leagues: ConfiguredLeague[];
  screenLinks: ScreenLink[];
  keyValuePairs: ProductKeyValues;
  /** The feature flags. */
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

/** A state's configuration of the whole app. */
export type GlobalSettings = {
  keyValuePairs: AppKeyValues;
  richTextsSlices: Record<string, RichTextBlock[]>;
  buttons: Record<string, LinkButton>;
  featureFlags: { [Flag in AppFlag]?: FeatureFlag };
  /** The payment methods to offer after a declined card, by their type. `description` explains a method to the user. */
  depositSalvageOptions: Record<string, FeatureFlag>;
  /** The banner for a first deposit. */
  ftdSetting?: SliceOf<"ftd_settings">["primary"];
  launchPromo: LaunchPromoSlice[];
  /** The states to choose from. */
  statesSelector: StateOption[];
  stateAvailabilityImage?: SliceOf<"states_selector">["primary"];
};

/** Returns the product that a configuration's uid contains. Also accepts a `Product`. */
export function getProductType(uid: string): Product {
  if (uid.includes(Product.Pickem)) return Product.Pickem;
  return uid.includes(Product.Sportsbook) ? Product.Sportsbook : Product.None;
}
