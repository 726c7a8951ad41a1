import type {
  AppMaintenanceSlice,
  ConfiguredLeague,
  GlobalSettings,
  LaunchPromoSlice,
  LobbyComponentsSlice,
  ScreenLink,
  SectionsOrderingSlice,
  TabSettingsSlice,
} from "../stateConfiguration";
import type { BooleanFlagsSlice, ButtonSlice, RichTextSlice, Slice } from "./slices";

export type KeyValueSlice = Slice<"key_value_pairs", { name?: string }, { key?: string; value?: string | null }>;
export type LeaguesSlice = Slice<"leagues", unknown, Omit<ConfiguredLeague, "id"> & { id: string | number }>;

type ProductSlice =
  | LeaguesSlice
  | Slice<"screen_links", { screen_name?: string }, ScreenLink>
  | Slice<"flags", unknown, { key?: string; enabled: boolean }>
  | KeyValueSlice
  | LobbyComponentsSlice
  | SectionsOrderingSlice
  | AppMaintenanceSlice
  | TabSettingsSlice;

export type NamedState = { state_name?: string | null };

type GlobalSlice =
  | KeyValueSlice
  | RichTextSlice
  | BooleanFlagsSlice
  | Slice<"ftd_settings", GlobalSettings["ftdSetting"]>
  | Slice<"states_selector", GlobalSettings["stateAvailabilityImage"], NamedState>
  | ButtonSlice
  | LaunchPromoSlice;

export type ProductDocument = {
  uid: string;
  data: {
    body?: ProductSlice[];
    promohub_uid?: string;
    raf_promotion_uid?: string;
    faq_questions?: unknown;
    revive_banner?: unknown;
    gameplay_offline_states?: NamedState[];
  };
};

/** A state's configuration as the service sends it. */
export type StateDocument = {
  data: {
    body?: GlobalSlice[];
    ineligible_states?: NamedState[];
    default_product: ProductDocument;
    products: ProductDocument[];
  };
};
