import { queryOptions, useQuery } from "@tanstack/react-query";
import { useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Accordion } from "../../design/disclosure/Accordion";
import { WhenLoaded } from "../../design/loading/WhenLoaded";
import { Text } from "../../design/primitives/Text";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import type { SheetProps } from "../../design/sheets/appSheet";
import { BSFlatList } from "../../design/sheets/lazySheets";
import { Modal } from "../../design/sheets/Modal";
import { common } from "../../design/tokens/common";
import { designSystem, SEPARATOR_HEIGHT } from "../../design/tokens/designSystem";
import { showScrollIndicator } from "../../device/platform/platform";
import { prismicClient } from "../../foundation/cms/prismicClient";
import { FaqSchema } from "../../foundation/responses/promotions";
import type { Infer } from "../../foundation/rest/schema";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { usePrismicStaleTime } from "../../session/state/usePrismicStaleTime";

type FaqQuestion = NonNullable<Infer<typeof FaqSchema>["questions"]>[number];

const faqQuery = (uid: string, staleTime: number) =>
  queryOptions({
    queryKey: ["faq", uid],
    queryFn: async () => ({ content: uid ? (await prismicClient.getByUID("faq", uid, FaqSchema)).data : {} }),
    staleTime,
  });

/** Returns the active product's FAQ, which is empty if its configuration names no document. */
export const useFaqQuestions = () =>
  useQuery(faqQuery(useActiveProductConfig()?.faqQuestionsUid ?? "", usePrismicStaleTime()));

const Question = ({ question, answer }: FaqQuestion) => (
  <Accordion
    aria-label={question}
    header={<Text variant="titleMedium">{question}</Text>}
    content={
      <Text variant="bodySmall" color="gray2" style={common.flex}>
        {answer}
      </Text>
    }
    accordionStyle={{ borderBottomWidth: SEPARATOR_HEIGHT, borderBottomColor: designSystem.colors.gray5 }}
  />
);

/** The FAQ as the content of a sheet. `goBack` returns to the sheet's earlier content. */
export function P2pFaqModalContent({ goBack }: { goBack?: () => void }) {
  const query = useFaqQuestions();
  const title = query.data?.content.title?.[0]?.text;
  return (
    <>
      <ScreenNavBar title={title} closeIconMode={goBack ? "back" : "none"} onClose={goBack} />
      <WhenLoaded query={query}>
        {({ content }) => (
          <BSFlatList
            data={content.questions ?? []}
            keyExtractor={({ question }) => `question${question}`}
            renderItem={({ item }) => <Question {...item} />}
            contentContainerStyle={common.paddingHorizontal}
            showsVerticalScrollIndicator={showScrollIndicator}
          />
        )}
      </WhenLoaded>
    </>
  );
}

export default function P2pFaqModal({ modalRef }: SheetProps) {
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  return (
    <Modal
      id="faq-modal"
      modalRef={modalRef}
      snapPoints={[height * 0.6, height - top]}
      enableDynamicSizing={false}
      hasBottomSheetView={false}
    >
      <P2pFaqModalContent />
    </Modal>
  );
}
