import { isDocumentFilled } from "../../../foundation/cms/prismicClient";
import {
  anyOf,
  flag,
  type Infer,
  listOfValid,
  number,
  oneOf,
  optional,
  orNull,
  record,
  type Schema,
  text,
  transform,
  undefinedIfInvalid,
  withDefault,
} from "../../../foundation/rest/schema";

// Editors write these documents. Values of a wrong type are left out, and the rest is used.
const textIfValid = undefinedIfInvalid(text);
const flagIfValid = undefinedIfInvalid(flag);
const numberIfValid = undefinedIfInvalid(number);
const textOrEmpty = transform(textIfValid, (value) => value ?? "");
const linkField = undefinedIfInvalid(record({ url: textIfValid }));
/** A list without its invalid items. Anything else counts as an empty list. */
const validItemsOf = <Item>(item: Schema<Item>): Schema<Item[]> => withDefault(listOfValid(item), []);
/** The CMS sends a title as a list with one paragraph. */
const titleField = validItemsOf(record({ text }));

const richTextSpan = record({
  start: number,
  end: number,
  type: text,
  data: undefinedIfInvalid(record({ url: textIfValid, label: textIfValid })),
});
const richText = validItemsOf(record({ type: text, text, spans: validItemsOf(richTextSpan) }));

export const ConfiguredLeagueSchema = record({
  id: transform(anyOf(text, number), String),
  label: textOrEmpty,
  active: flag,
  order_id: numberIfValid,
  featured: flagIfValid,
  /** Its events have the large header. */
  primary_hud: flagIfValid,
  event_display_count: undefinedIfInvalid(anyOf(number, text)),
  banner: linkField,
});

/** A row of the account screen. Other screens find their links by `link_type`. */
export const ScreenLinkSchema = record({
  label: textOrEmpty,
  section: textIfValid,
  /** The route that it opens, if any. */
  screen: textIfValid,
  link_type: textIfValid,
  /** May hold "{userId}". */
  url: textIfValid,
  internal: flagIfValid,
  /** Undefined if it is missing, which counts as active. False if an editor has cleared it, for which the CMS sends null. */
  active: optional(withDefault(flag, false)),
  badge_text: textIfValid,
  should_add_to_rg_footer: flagIfValid,
});

const launchPromo = record({
  centered: flagIfValid,
  promoimage: linkField,
  highlighted_title: textIfValid,
  title: textIfValid,
  body: textIfValid,
  disclaimer_text: textIfValid,
  disclaimer_link: linkField,
  bottom_sheet: textIfValid,
  open_link_in_webview: flagIfValid,
  modal_title: textIfValid,
});

/** A schema is a function that converts a received value or throws. This one returns a record without fields for any value. */
const noFields = () => ({});
/** A section of a document, with the fields of its `primary` record and of each item. */
const slice = <Type extends string, Primary, Item>(type: Type, primary: Schema<Primary>, item: Schema<Item>) =>
  record({
    slice_type: oneOf(type),
    // If it is missing or invalid, it counts as a record without fields.
    primary: anyOf(primary, () => primary({})),
    items: validItemsOf(item),
  });

const maintenance = record({ enabled: flagIfValid, header: textIfValid, description: textIfValid });
const firstDeposit = record({ ftd_banner_heading: textIfValid, ftd_banner_body: textIfValid });
const keyValuePair = record({ key: textIfValid, value: optional(orNull(transform(anyOf(text, number), String))) });
const booleanFlag = record({ feature_key: titleField, enabled: flag, description: titleField });
const NamedStateSchema = record({ state_name: orNull(text) });
export const NamedStatesSchema = validItemsOf(NamedStateSchema);

const slices = {
  key_value_pairs: slice("key_value_pairs", record({ name: textIfValid }), keyValuePair),
  leagues: slice("leagues", noFields, ConfiguredLeagueSchema),
  screen_links: slice("screen_links", record({ screen_name: textIfValid }), ScreenLinkSchema),
  flags: slice("flags", noFields, record({ key: textIfValid, enabled: flag })),
  lobbycomponents: record({
    slice_type: oneOf("lobbycomponents"),
    // Without a list, the lobby has its default sections. With an empty one, it has none.
    items: undefinedIfInvalid(listOfValid(record({ orderingkey: text, enabled: flag, header: textIfValid }))),
  }),
  leaguepagetabsorder: slice("leaguepagetabsorder", noFields, record({ key: text })),
  tabsettings: slice("tabsettings", noFields, record({ tabname: text, hide: flagIfValid, tablabel: textIfValid })),
  app_maintenance_settings: slice("app_maintenance_settings", maintenance, noFields),
  rich_text: slice("rich_text", record({ label: textIfValid }), record({ rich_text_editor: richText })),
  boolean_flags: slice("boolean_flags", record({ name: titleField }), booleanFlag),
  button: slice("button", record({ name: textIfValid, label: textIfValid, url: linkField }), noFields),
  ftd_settings: slice("ftd_settings", firstDeposit, noFields),
  states_selector: slice("states_selector", record({ state_availability_image: linkField }), NamedStateSchema),
  launchpromo: slice("launchpromo", noFields, launchPromo),
};
type SliceType = keyof typeof slices;

/** A section of a document: its own fields (`primary`) and a list (`items`). */
export type SliceOf<Type extends SliceType> = Infer<(typeof slices)[Type]>;

const isSliceType = (type: string): type is SliceType => Object.hasOwn(slices, type);
/** Rejects slices of unknown types, because `transform` rejects values that convert to undefined. */
const SliceTypeSchema = record({ slice_type: transform(text, (type) => (isSliceType(type) ? type : undefined)) });
/** The slices of known types. */
const body = validItemsOf<SliceOf<SliceType>>((value) => {
  const { slice_type } = SliceTypeSchema(value);
  return slices[slice_type](value);
});

/** Returns the uid of the document that a link points to, or an empty text for other links. */
const linkedUidField = (link: unknown) => (isDocumentFilled(link) && textIfValid(link.uid)) || "";

/** The part of a state's document about one product. */
export const ProductDocumentSchema = record({
  uid: text,
  data: record({
    body,
    promohub_uid: textOrEmpty,
    raf_promotion_uid: textOrEmpty,
    faq_questions: linkedUidField,
    revive_banner: linkedUidField,
    gameplay_offline_states: NamedStatesSchema,
  }),
});

/** The part of a state's document about the whole app. */
export const GlobalDocumentSchema = record({ data: record({ body }) });
