import { queryOptions, useQuery } from "@tanstack/react-query";
import { FaqSchema } from "../../foundation/answers/promotions";
import { prismicClient } from "../../foundation/cms/prismicClient";
import type { Shaped } from "../../foundation/rest/shape";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { usePrismicStaleTime } from "../../session/state/usePrismicStaleTime";

export type FaqQuestion = NonNullable<Shaped<typeof FaqSchema>["questions"]>[number];

const faqQuery = (uid: string, staleTime: number) =>
  queryOptions({
    queryKey: ["faq", uid],
    queryFn: async () => ({ content: uid ? (await prismicClient.getByUID("faq", uid, FaqSchema)).data : {} }),
    staleTime,
  });

/** The played product's questions and answers; none where its configuration names no document. */
export const useFaqQuestions = () =>
  useQuery(faqQuery(useActiveProductConfig()?.faqQuestionsUid ?? "", usePrismicStaleTime()));
