import { queryOptions } from "@tanstack/react-query";
import { PromohubSchema, PromotionSchema } from "../../foundation/answers/promotions";
import { type PrismicDocument, prismicClient } from "../../foundation/cms/prismicClient";
import type { Shaped } from "../../foundation/rest/shape";

/** What editors write of a promotion. The `uid` of its document is the promotion's slug. */
export type Promotion = Shaped<typeof PromotionSchema>;

export type PromotionDocument = PrismicDocument<Promotion>;

/** Not every product has such a page. */
const readPromohub = async (uid: string): Promise<Shaped<typeof PromohubSchema>> =>
  uid ? (await prismicClient.getByUID("promohub", uid, PromohubSchema)).data : {};

/** All that a product's page of promotions names, whoever may have it. */
export const promohubQuery = (uid: string, staleTime: number) =>
  queryOptions({
    queryKey: ["promohub", uid],
    queryFn: async () => {
      const data = await readPromohub(uid);
      const ids = data.content?.flatMap(({ promotion }) => promotion.id ?? []) ?? [];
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
