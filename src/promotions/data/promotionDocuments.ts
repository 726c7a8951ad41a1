import { queryOptions } from "@tanstack/react-query";
import { type PrismicDocument, prismicClient } from "../../foundation/cms/prismicClient";
import { flag, ifReadable, listOfReadable, record, type Shaped, text } from "../../foundation/rest/shape";

/** What editors write of a promotion. The `uid` of its document is the promotion's slug. */
export const PromotionSchema = record({
  title: text,
  description: ifReadable(text),
  /** What its card calls for. */
  cta: ifReadable(text),
  image: ifReadable(record({ url: ifReadable(text) })),
  /** Only for users whom the bonus engine lists. */
  segmented: ifReadable(flag),
  excluded_states: ifReadable(listOfReadable(record({ abbreviation: text }))),
  exclude_non_depositor: ifReadable(flag),
  exclude_depositor_zero_bonus: ifReadable(flag),
  /** Heads the deposit screen while this is the offer that the deposit brings. */
  deposit_page_banner_text: ifReadable(text),
});
export type Promotion = Shaped<typeof PromotionSchema>;

export type PromotionDocument = PrismicDocument<Promotion>;

export const PromohubSchema = record({
  title: ifReadable(text),
  /** A link that nobody has filled names no promotion. */
  content: ifReadable(listOfReadable(record({ promotion: record({ id: text }) }))),
  show_rg_footer: ifReadable(flag),
});

/** Not every product has such a page. */
const readPromohub = async (uid: string): Promise<Shaped<typeof PromohubSchema>> =>
  uid ? (await prismicClient.getByUID("promohub", uid, PromohubSchema)).data : {};

/** All that a product's page of promotions names, whoever may have it. */
export const promohubQuery = (uid: string, staleTime: number) =>
  queryOptions({
    queryKey: ["promohub", uid],
    queryFn: async () => {
      const data = await readPromohub(uid);
      const ids = data.content?.map(({ promotion }) => promotion.id) ?? [];
      return {
        title: data.title,
        promotions: await prismicClient.getAllByIDs(ids, PromotionSchema),
        showRgFooter: data.show_rg_footer ?? false,
      };
    },
    staleTime,
  });

/** One promotion; null without a slug. */
export const promotionQuery = (slug?: string) =>
  queryOptions({
    queryKey: ["promotion", slug],
    queryFn: async () => (slug ? (await prismicClient.getByUID("promotion", slug, PromotionSchema)).data : null),
    enabled: slug !== undefined,
  });
