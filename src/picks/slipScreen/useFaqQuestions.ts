import { queryOptions, useQuery } from "@tanstack/react-query";
import { prismicClient } from "../../foundation/cms/prismicClient";
import { ifReadable, listOf, listOfReadable, record, type Shaped, text } from "../../foundation/rest/shape";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { usePrismicStaleTime } from "../../session/state/usePrismicStaleTime";

const FaqQuestionSchema = record({ question: text, answer: text });
export type FaqQuestion = Shaped<typeof FaqQuestionSchema>;

export const FaqSchema = record({
  title: ifReadable(listOf(record({ text }))),
  questions: ifReadable(listOfReadable(FaqQuestionSchema)),
});

const faqQuery = (uid: string, staleTime: number) =>
  queryOptions({
    queryKey: ["faq", uid],
    queryFn: async () => ({ content: uid ? (await prismicClient.getByUID("faq", uid, FaqSchema)).data : {} }),
    staleTime,
  });

/** The played product's questions and answers; none where its configuration names no document. */
export const useFaqQuestions = () =>
  useQuery(faqQuery(useActiveProductConfig()?.faqQuestionsUid ?? "", usePrismicStaleTime()));
