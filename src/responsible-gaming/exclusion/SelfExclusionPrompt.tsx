import { useNavigation } from "@react-navigation/native";
import { StyleSheet } from "react-native";
import { ChevronRightIcon } from "../../design/icons/chevronIcons";
import { InfoFilledIcon } from "../../design/icons/InfoFilledIcon";
import { Box, Row } from "../../design/primitives/Box";
import { linkToScreen } from "../../design/primitives/linkTo";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import RichText from "../../design/richText/RichText";
import type { RichTextBlock } from "../../foundation/cms/richText";
import { useTranslation } from "../../foundation/texts/texts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

const textLooks = { p: { textAlign: "left", color: "white" } } as const;

type ContentProps = { text: RichTextBlock[]; shouldRedirect: boolean };

function PromptContent({ text, shouldRedirect }: ContentProps) {
  const { t } = useTranslation("rg");
  return (
    <Row
      alignItems="center"
      gap="s12"
      padding="s16"
      borderRadius="r10"
      borderWidth={StyleSheet.hairlineWidth}
      borderColor="gray5"
      backgroundColor="gray7"
    >
      <InfoFilledIcon />
      <Box flex={1}>
        {text.length ? (
          <RichText data={text} typeProps={textLooks} />
        ) : (
          <Text variant="bodySmall" color="white">
            {t("timeout")}
          </Text>
        )}
      </Box>
      {shouldRedirect ? <ChevronRightIcon color="white" /> : null}
    </Row>
  );
}

/** Tells of the time-out, and may lead there. A state may have no words for it. */
export function SelfExclusionPrompt({ shouldRedirect }: { shouldRedirect: boolean }) {
  const navigation = useNavigation();
  const text = useJurisdictionStore(
    ({ jurisdictionSettings }) => jurisdictionSettings?.globalSettings?.richTextsSlices.SelfExclusionAddInfoBox,
  );
  const content = <PromptContent text={text ?? []} shouldRedirect={shouldRedirect} />;
  if (!shouldRedirect) return text?.length ? content : null;
  return (
    <Touchable {...linkToScreen("Timeout")} onPress={() => navigation.navigate("Timeout")}>
      {content}
    </Touchable>
  );
}
