import { isDocumentFilled } from "../../../foundation/cms/prismicClient";
import {
  anyOf,
  converted,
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
  undefinedIfInvalid,
  withDefault,
} from "../../../foundation/rest/schema";

// Editors write these documents. Values of a wrong type are left out, and the rest is used.
const ifText = undefinedIfInvalid(text);
const ifFlag = undefinedIfInvalid(flag);
const ifNumber = undefinedIfInvalid(number);
const orEmpty = converted(ifText, (given) => given ?? "");
const link = undefinedIfInvalid(record({ url: ifText }));
const itemsOf = <Item>(item: Schema<Item>): Schema<Item[]> => withDefault(listOfValid(item), []);
const title = itemsOf(record({ text }));

const richTextSpan = record({
  start: number,
  end: number,
  type: text,
  data: undefinedIfInvalid(record({ url: ifText, label: ifText })),
});
const richText = itemsOf(record({ type: text, text, spans: itemsOf(richTextSpan) }));

/** A league that a product offers. */
export const configuredLeague = record({
  id: converted(anyOf(text, number), String),
  label: orEmpty,
  active: flag,
  order_id: ifNumber,
  featured: ifFlag,
  /** Shown first in the sportsbook's hubs. */
  primary_hud: ifFlag,
  event_display_count: undefinedIfInvalid(anyOf(number, text)),
  banner: link,
});

/** A row of the account screen. Other screens find their links by `link_type`. */
export const screenLink = record({
  label: orEmpty,
  section: ifText,
  /** The route that it opens, if any. */
  screen: ifText,
  link_type: ifText,
  /** May hold "{userId}". */
  url: ifText,
  internal: ifFlag,
  /** A value that an editor has cleared counts as false. */
  active: optional(withDefault(flag, false)),
  badge_text: ifText,
  should_add_to_rg_footer: ifFlag,
});

const launchPromo = record({
  centered: ifFlag,
  promoimage: link,
  highlighted_title: ifText,
  title: ifText,
  body: ifText,
  disclaimer_text: ifText,
  disclaimer_link: link,
  bottom_sheet: ifText,
  open_link_in_webview: ifFlag,
  modal_title: ifText,
});

const nothing = () => ({});
const slice = <Type extends string, Primary, Item>(type: Type, primary: Schema<Primary>, item: Schema<Item>) =>
  record({ slice_type: oneOf(type), primary: anyOf(primary, () => primary({})), items: itemsOf(item) });

const maintenance = record({ enabled: ifFlag, header: ifText, description: ifText });
const firstDeposit = record({ ftd_banner_heading: ifText, ftd_banner_body: ifText });
const groupedText = record({ key: ifText, value: optional(orNull(converted(anyOf(text, number), String))) });
const booleanFlag = record({ feature_key: title, enabled: flag, description: title });
const namedState = record({ state_name: orNull(text) });
export const namedStates = itemsOf(namedState);

const slices = {
  key_value_pairs: slice("key_value_pairs", record({ name: ifText }), groupedText),
  leagues: slice("leagues", nothing, configuredLeague),
  screen_links: slice("screen_links", record({ screen_name: ifText }), screenLink),
  flags: slice("flags", nothing, record({ key: ifText, enabled: flag })),
  lobbycomponents: slice("lobbycomponents", nothing, record({ orderingkey: text, enabled: flag, header: ifText })),
  leaguepagetabsorder: slice("leaguepagetabsorder", nothing, record({ key: text })),
  tabsettings: slice("tabsettings", nothing, record({ tabname: text, hide: ifFlag, tablabel: ifText })),
  app_maintenance_settings: slice("app_maintenance_settings", maintenance, nothing),
  rich_text: slice("rich_text", record({ label: ifText }), record({ rich_text_editor: richText })),
  boolean_flags: slice("boolean_flags", record({ name: title }), booleanFlag),
  button: slice("button", record({ name: ifText, label: ifText, url: link }), nothing),
  ftd_settings: slice("ftd_settings", firstDeposit, nothing),
  states_selector: slice("states_selector", record({ state_availability_image: link }), namedState),
  launchpromo: slice("launchpromo", nothing, launchPromo),
};
type SliceType = keyof typeof slices;

/** A section of a document: its own fields (`primary`) and a list. */
export type SliceOf<Type extends SliceType> = Infer<(typeof slices)[Type]>;

const isKnown = (type: string): type is SliceType => Object.hasOwn(slices, type);
const typed = record({ slice_type: converted(text, (type) => (isKnown(type) ? type : undefined)) });
const body = itemsOf<SliceOf<SliceType>>((value) => slices[typed(value).slice_type](value));

/** Returns the uid of the document that a link points to. */
const linkedUid = (given: unknown) => (isDocumentFilled(given) && ifText(given.uid)) || "";

/** The part of a state's document about one product. */
export const productDocument = record({
  uid: text,
  data: record({
    body,
    promohub_uid: orEmpty,
    raf_promotion_uid: orEmpty,
    faq_questions: linkedUid,
    revive_banner: linkedUid,
    gameplay_offline_states: namedStates,
  }),
});

/** The part about the whole app. */
export const globalDocument = record({ data: record({ body }) });
