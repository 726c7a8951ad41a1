import type {
  DepositMatchesSchema,
  FaqSchema,
  PromohubSchema,
  PromotionSchema,
  PromotionsV1Schema,
  PromotionsV2Schema,
  RafSchema,
  ReviveBannerSchema,
} from "../../src/foundation/responses/promotions.ts";
import { flag, type InferInput, listOf, number, record, type Schema, text } from "../../src/foundation/rest/schema.ts";
import { optionalField } from "./contract.ts";

/** Schemas of the bonus engine's responses. */
export const bonusResponses = {
  promotionsV1: record({ promotions: listOf(record({ slug: text, optInMandatory: flag, hasOptedIn: flag })) }),
  promotionsV2: record({
    promotionsInfo: listOf(record({ promoSlug: text, name: optionalField(text), optInRequired: optionalField(flag) })),
  }),
  depositMatches: record({
    promotions: listOf(
      record({
        slug: text,
        expirationTime: optionalField(text),
        maxAmount: optionalField(number),
        percentage: optionalField(number),
      }),
    ),
  }),
} satisfies {
  // Each schema above must promise at least what the app's schema for the same response requires.
  promotionsV1: Schema<InferInput<typeof PromotionsV1Schema>>;
  promotionsV2: Schema<InferInput<typeof PromotionsV2Schema>>;
  depositMatches: Schema<InferInput<typeof DepositMatchesSchema>>;
};

const withUrl = record({ url: text });
const paragraphs = listOf(record({ text }));
const steps = optionalField(listOf(record({ step_name: paragraphs })));

/** Schemas of the CMS documents' data, by document type. "raf" is "refer a friend". Every field may be empty. */
export const documentSchemas = {
  promotion: record({
    title: optionalField(text),
    description: optionalField(text),
    cta: optionalField(text),
    image: optionalField(withUrl),
    segmented: optionalField(flag),
    excluded_states: optionalField(listOf(record({ abbreviation: text }))),
    exclude_non_depositor: optionalField(flag),
    exclude_depositor_zero_bonus: optionalField(flag),
    deposit_page_banner_text: optionalField(text),
  }),
  promohub: record({
    title: optionalField(text),
    content: optionalField(listOf(record({ promotion: record({ id: optionalField(text) }) }))),
    show_rg_footer: optionalField(flag),
  }),
  rafv2: record({
    icon: optionalField(withUrl),
    title: optionalField(paragraphs),
    referralsteps: steps,
    eligibilitysteps: steps,
    termsconditionslink: optionalField(withUrl),
    bonus_payout_info: optionalField(paragraphs),
  }),
  faq: record({
    title: optionalField(paragraphs),
    questions: optionalField(listOf(record({ question: text, answer: text }))),
  }),
  banner: record({ banner_title: optionalField(text), banner_text: optionalField(text), enabled: optionalField(flag) }),
} satisfies {
  // Each schema above must promise at least what the app's schema for the same document requires.
  promotion: Schema<InferInput<typeof PromotionSchema>>;
  promohub: Schema<InferInput<typeof PromohubSchema>>;
  rafv2: Schema<InferInput<typeof RafSchema>>;
  faq: Schema<InferInput<typeof FaqSchema>>;
  banner: Schema<InferInput<typeof ReviveBannerSchema>>;
};
