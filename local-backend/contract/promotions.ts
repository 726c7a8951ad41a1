import type {
  DepositMatchesSchema,
  FaqSchema,
  FormerPromotionsSchema,
  PromohubSchema,
  PromotionSchema,
  RafSchema,
  ReviveBannerSchema,
  SegmentedPromotionsSchema,
} from "../../src/foundation/answers/promotions.ts";
import { flag, listOf, number, record, type Sent, type Shape, text } from "../../src/foundation/rest/shape.ts";
import { ifKnown } from "./contract.ts";

/** The bonus engine's lists. */
export const offers = {
  former: record({ promotions: listOf(record({ slug: text, optInMandatory: flag, hasOptedIn: flag })) }),
  segmented: record({
    promotionsInfo: listOf(record({ promoSlug: text, name: ifKnown(text), optInRequired: ifKnown(flag) })),
  }),
  depositMatches: record({
    promotions: listOf(
      record({
        slug: text,
        expirationTime: ifKnown(text),
        maxAmount: ifKnown(number),
        percentage: ifKnown(number),
      }),
    ),
  }),
} satisfies {
  former: Shape<Sent<typeof FormerPromotionsSchema>>;
  segmented: Shape<Sent<typeof SegmentedPromotionsSchema>>;
  depositMatches: Shape<Sent<typeof DepositMatchesSchema>>;
};

const address = record({ url: text });
const paragraphs = listOf(record({ text }));
const steps = ifKnown(listOf(record({ step_name: paragraphs })));

/** The editors' documents, by type. Every field may be empty. */
export const documents = {
  promotion: record({
    title: ifKnown(text),
    description: ifKnown(text),
    cta: ifKnown(text),
    image: ifKnown(address),
    segmented: ifKnown(flag),
    excluded_states: ifKnown(listOf(record({ abbreviation: text }))),
    exclude_non_depositor: ifKnown(flag),
    exclude_depositor_zero_bonus: ifKnown(flag),
    deposit_page_banner_text: ifKnown(text),
  }),
  promohub: record({
    title: ifKnown(text),
    content: ifKnown(listOf(record({ promotion: record({ id: ifKnown(text) }) }))),
    show_rg_footer: ifKnown(flag),
  }),
  rafv2: record({
    icon: ifKnown(address),
    title: ifKnown(paragraphs),
    referralsteps: steps,
    eligibilitysteps: steps,
    termsconditionslink: ifKnown(address),
    bonus_payout_info: ifKnown(paragraphs),
  }),
  faq: record({
    title: ifKnown(paragraphs),
    questions: ifKnown(listOf(record({ question: text, answer: text }))),
  }),
  banner: record({ banner_title: ifKnown(text), banner_text: ifKnown(text), enabled: ifKnown(flag) }),
} satisfies {
  promotion: Shape<Sent<typeof PromotionSchema>>;
  promohub: Shape<Sent<typeof PromohubSchema>>;
  rafv2: Shape<Sent<typeof RafSchema>>;
  faq: Shape<Sent<typeof FaqSchema>>;
  banner: Shape<Sent<typeof ReviveBannerSchema>>;
};
