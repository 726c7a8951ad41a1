import { isWeb } from "../../../device/platform/platform";
import { transform } from "../../../foundation/rest/schema";
import {
  AccountLinksKeys,
  type ConfiguredLeague,
  type GlobalSettings,
  type ProductConfig,
} from "../stateConfiguration";
import { STATES, type StateOption } from "../states";
import { GlobalDocumentSchema, ProductDocumentSchema, type SliceOf } from "./document";
import {
  BooleanFlagKeys,
  findAllSlices,
  findSlice,
  parseBooleanFlags,
  parseButtons,
  parseRichTextSlices,
  toRecord,
} from "./slices";

/** Returns the settings of every named group. If two groups have the same name, the last one wins. */
export const parseKeyValuePairs = (slices: SliceOf<"key_value_pairs">[]): Record<string, Record<string, string>> =>
  toRecord(
    slices.map(({ primary: { name }, items }) => [name, toRecord(items.map(({ key, value }) => [key, value ?? ""]))]),
  );

/** A league without an `order_id` counts as equal to any other. If none has one, the editors' order stays. */
function compareOrder(one: ConfiguredLeague, other: ConfiguredLeague) {
  if (one.order_id == null || other.order_id == null) return 0;
  return one.order_id - other.order_id;
}

/** Editors may spread a long list over three slices. */
const parseLeagues = (slices: SliceOf<"leagues">[]): ConfiguredLeague[] =>
  slices
    .slice(0, 3)
    .flatMap(({ items }) => items)
    .filter(({ active }) => active === true)
    .sort(compareOrder);

export const parseProductConfig = transform(ProductDocumentSchema, ({ uid, data }): ProductConfig => {
  const { body } = data;
  const linksOf = (screen: string) =>
    findAllSlices("screen_links", body).find(({ primary }) => primary.screen_name === screen)?.items ?? [];
  const webLinks = isWeb ? linksOf(AccountLinksKeys.AccountLinksWeb) : [];
  const flags = findSlice("flags", body)?.items ?? [];
  return {
    uid,
    leagues: parseLeagues(findAllSlices("leagues", body)),
    screenLinks: webLinks.length ? webLinks : linksOf(AccountLinksKeys.AccountLinks),
    keyValuePairs: parseKeyValuePairs(findAllSlices("key_value_pairs", body)),
    settings: toRecord(flags.map(({ key, enabled }) => [key, enabled])),
    gameplayOfflineStates: data.gameplay_offline_states.map(({ state_name }) => state_name ?? ""),
    promohubUID: data.promohub_uid,
    rafPromotionUid: data.raf_promotion_uid,
    faqQuestionsUid: data.faq_questions,
    reviveBannerUid: data.revive_banner,
    lobbyComponents: findSlice("lobbycomponents", body),
    appMaintenanceConfig: findSlice("app_maintenance_settings", body),
    tabSettings: findSlice("tabsettings", body),
    sectionsOrdering: findSlice("leaguepagetabsorder", body),
  };
});

/** Returns the options for the editors' list of state codes. A code that isn't a state becomes an empty option. */
export const getStatesWithNames = (items: { state_name: string | null }[] = []): StateOption[] =>
  items.flatMap(({ state_name }) => {
    if (state_name === null) return [];
    return STATES.find(({ value }) => value === state_name.toUpperCase()) ?? { label: "", value: "" };
  });

export const parseGlobalSettings = transform(GlobalDocumentSchema, ({ data: { body } }): GlobalSettings => {
  const flagSlices = findAllSlices("boolean_flags", body);
  const flagsOf = (group: "AppFeatureFlags" | "DepositSalvageOptionSettings") => {
    const webFlags = isWeb ? parseBooleanFlags(flagSlices, BooleanFlagKeys[`${group}Web`]) : {};
    return Object.keys(webFlags).length ? webFlags : parseBooleanFlags(flagSlices, group);
  };
  const statesSelector = findSlice("states_selector", body);
  return {
    keyValuePairs: parseKeyValuePairs(findAllSlices("key_value_pairs", body)),
    richTextsSlices: parseRichTextSlices(findAllSlices("rich_text", body)),
    buttons: parseButtons(findAllSlices("button", body)),
    featureFlags: flagsOf("AppFeatureFlags"),
    depositSalvageOptions: flagsOf("DepositSalvageOptionSettings"),
    ftdSetting: findSlice("ftd_settings", body)?.primary,
    launchPromo: findAllSlices("launchpromo", body),
    statesSelector: getStatesWithNames(statesSelector?.items),
    stateAvailabilityImage: statesSelector?.primary,
  };
});
