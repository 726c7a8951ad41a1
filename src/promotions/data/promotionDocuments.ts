import { queryOptions } from "@tanstack/react-query";
import { type PrismicDocument, prismicClient } from "../../foundation/cms/prismicClient";

/** What editors write of a promotion. The `uid` of its document is the promotion's slug. */
export type Promotion = {
  title: string;
  description?: string | null;
  /** What its card calls for. */
  cta?: string | null;
  image?: { url?: string | null };
  /** Only for users whom the bonus engine lists. */
  segmented?: boolean | null;
  excluded_states?: { abbreviation?: string | null }[];
  exclude_non_depositor?: boolean | null;
  exclude_depositor_zero_bonus?: boolean | null;
  /** Heads the deposit screen while this is the offer that the deposit brings. */
  deposit_page_banner_text?: string | null;
};

export type PromotionDocument = PrismicDocument<Promotion>;

type PromohubDocument = {
  title?: string;
  content?: { promotion?: { id?: string } }[];
  show_rg_footer?: boolean | null;
};

/** Not every product has such a page. */
const readPromohub = async (uid: string): Promise<PromohubDocument> =>
  uid ? (await prismicClient.getByUID<PromohubDocument>("promohub", uid)).data : {};

/** All that a product's page of promotions names, whoever may have it. */
export const promohubQuery = (uid: string, staleTime: number) =>
  queryOptions({
    queryKey: ["promohub", uid],
    queryFn: async () => {
      const data = await readPromohub(uid);
      const ids = data.content?.flatMap(({ promotion }) => promotion?.id || []) ?? [];
      return {
        title: data.title,
        promotions: await prismicClient.getAllByIDs<Promotion>(ids),
        showRgFooter: data.show_rg_footer ?? false,
      };
    },
    staleTime,
  });

/** One promotion; null without a slug. */
export const promotionQuery = (slug?: string) =>
  queryOptions({
    queryKey: ["promotion", slug],
    queryFn: async () => (slug ? (await prismicClient.getByUID<Promotion>("promotion", slug)).data : null),
    enabled: slug !== undefined,
  });
