import { queryOptions, useQuery } from "@tanstack/react-query";
import { prismicClient } from "../../foundation/cms/prismicClient";
import type { RichTextBlock } from "../../foundation/cms/richText";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { usePrismicStaleTime } from "../../session/state/usePrismicStaleTime";

export type FaqQuestion = { question: string; answer: string };

type FaqDocument = { title?: RichTextBlock[]; questions?: FaqQuestion[] };

const faqQuery = (uid: string, staleTime: number) =>
  queryOptions({
    queryKey: ["faq", uid],
    queryFn: async () => ({ content: uid ? (await prismicClient.getByUID<FaqDocument>("faq", uid)).data : {} }),
    staleTime,
  });

/** The played product's questions and answers; none where its configuration names no document. */
export const useFaqQuestions = () =>
  useQuery(faqQuery(useActiveProductConfig()?.faqQuestionsUid ?? "", usePrismicStaleTime()));
