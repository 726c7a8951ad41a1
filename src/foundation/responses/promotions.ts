import {
  flag,
  type Infer,
  listOf,
  listOfValid,
  numeric,
  orNull,
  record,
  text,
  transform,
  undefinedIfInvalid,
  withDefault,
} from "../rest/schema";

// The bonus engine may send an empty response when there are no promotions.

/** GET /submission/deposit-match/available/user/:sub/product/:product */
export const DepositMatchesSchema = orNull(
  record({
    promotions: undefinedIfInvalid(
      listOfValid(
        record({
          slug: text,
          expirationTime: undefinedIfInvalid(text),
          maxAmount: undefinedIfInvalid(numeric),
          percentage: undefinedIfInvalid(numeric),
        }),
      ),
    ),
  }),
);

const PromotionV2Schema = record({
  promoSlug: text,
  name: undefinedIfInvalid(text),
  optInRequired: undefinedIfInvalid(flag),
  optedInTime: undefinedIfInvalid(text),
});
type SegmentedPromotion = Infer<typeof PromotionV2Schema>;

/** GET /v2/promotions/user/:sub */
export const PromotionsV2Schema = orNull(
  record({ promotionsInfo: undefinedIfInvalid(listOfValid(PromotionV2Schema)) }),
);

const PromotionV1Schema = transform(
  record({ slug: text, optInMandatory: undefinedIfInvalid(flag), hasOptedIn: undefinedIfInvalid(flag) }),
  ({ slug, optInMandatory, hasOptedIn }): SegmentedPromotion => ({
    name: slug,
    promoSlug: slug,
    optInRequired: optInMandatory,
    // This engine doesn't send the time.
    optedInTime: hasOptedIn ? new Date().toISOString() : undefined,
  }),
);

/** GET /promotions/user/:sub/product/:product, from the previous engine */
export const PromotionsV1Schema = orNull(record({ promotions: undefinedIfInvalid(listOfValid(PromotionV1Schema)) }));

// The editors' documents, by type.

const urlRecord = undefinedIfInvalid(record({ url: undefinedIfInvalid(text) }));
const structuredText = undefinedIfInvalid(listOf(record({ text: undefinedIfInvalid(text) })));

/** "promotion" */
export const PromotionSchema = record({
  title: withDefault(text, ""),
  description: undefinedIfInvalid(text),
  /** The call to action. */
  cta: undefinedIfInvalid(text),
  image: urlRecord,
  /** Whether it is shown only to users for whom the bonus engine lists it. */
  segmented: undefinedIfInvalid(flag),
  excluded_states: undefinedIfInvalid(listOfValid(record({ abbreviation: text }))),
  exclude_non_depositor: undefinedIfInvalid(flag),
  exclude_depositor_zero_bonus: undefinedIfInvalid(flag),
  deposit_page_banner_text: undefinedIfInvalid(text),
});

/** "promohub": the page with all promotions. */
export const PromohubSchema = record({
  title: undefinedIfInvalid(text),
  /** Empty links have no id. */
  content: undefinedIfInvalid(listOfValid(record({ promotion: record({ id: undefinedIfInvalid(text) }) }))),
  show_rg_footer: undefinedIfInvalid(flag),
});

const steps = undefinedIfInvalid(listOfValid(record({ step_name: structuredText })));

/** "rafv2": how to refer a friend. */
export const RafSchema = record({
  icon: urlRecord,
  title: structuredText,
  referralsteps: steps,
  /** What the invited friend has to do. */
  eligibilitysteps: steps,
  /** Only links to web pages have a URL. */
  termsconditionslink: urlRecord,
  bonus_payout_info: structuredText,
});

/** "faq" */
export const FaqSchema = record({
  title: structuredText,
  questions: undefinedIfInvalid(listOfValid(record({ question: text, answer: text }))),
});

/** "banner": shown with an entry that has won although a pick was lost, because the pick was forgiven ("revived"). */
export const ReviveBannerSchema = record({
  banner_title: withDefault(text, ""),
  banner_text: withDefault(text, ""),
  enabled: undefinedIfInvalid(flag),
});
