import { queryOptions } from "@tanstack/react-query";
import { type PrismicDocument, prismicClient } from "../../foundation/cms/prismicClient";
import { PromohubSchema, PromotionSchema } from "../../foundation/responses/promotions";
import type { Infer } from "../../foundation/rest/schema";

/** A promotion as written by editors. The `uid` of its document is the promotion's slug. */
export type Promotion = Infer<typeof PromotionSchema>;

export type PromotionDocument = PrismicDocument<Promotion>;

/** Some products have no page of promotions. */
const readPromohub = async (uid: string): Promise<Infer<typeof PromohubSchema>> =>
  uid ? (await prismicClient.getByUID("promohub", uid, PromohubSchema)).data : {};

/** Reads all promotions on a product's page, including those that aren't for this user. */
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

/** Reads one promotion. Returns null if editors have written none with this slug, and waits while there is no slug. */
export const promotionQuery = (slug?: string) =>
  queryOptions({
    queryKey: ["promotion", slug],
    queryFn: async () => {
      const document = slug ? await prismicClient.findByUID("promotion", slug, PromotionSchema) : undefined;
      return document?.data ?? null;
    },
    enabled: slug !== undefined,
  });
