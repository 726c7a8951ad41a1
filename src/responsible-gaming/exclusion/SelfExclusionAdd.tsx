import { useNavigation } from "@react-navigation/native";
import { StyleSheet } from "react-native";
import { ChevronRightIcon } from "../../design/icons/chevronIcons";
import { InfoFilledIcon } from "../../design/icons/infoIcons";
import { Picker, usePicker } from "../../design/inputs/Picker";
import { Box, Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { screenLinkProps } from "../../design/primitives/linkProps";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import RichText from "../../design/richText/RichText";
import { KeyboardAvoidingViewNoAnimation } from "../../design/screen/KeyboardAvoidingViewNoAnimation";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { common } from "../../design/tokens/common";
import { openPage } from "../../design/webView/openPage";
import { isIos } from "../../device/platform/platform";
import type { RichTextBlock } from "../../foundation/cms/prismicClient";
import { useTranslation } from "../../foundation/texts/texts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { commonStyles } from "../ActionItem";
import { SelfExclusionForm, useFields } from "./SelfExclusionForm";
import { periods } from "./useExclusion";

const whiteText = { p: { textAlign: "left", color: "white" } } as const;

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
          <RichText data={text} typeProps={whiteText} />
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

/** Mentions the time-out, and opens its screen unless the state has switched that off. */
export function SelfExclusionPrompt({ shouldRedirect }: { shouldRedirect: boolean }) {
  const navigation = useNavigation();
  const text = useJurisdictionStore(
    ({ jurisdictionSettings }) => jurisdictionSettings?.globalSettings?.richTextsSlices.SelfExclusionAddInfoBox,
  );
  const content = <PromptContent text={text ?? []} shouldRedirect={shouldRedirect} />;
  if (!shouldRedirect) return text?.length ? content : null;
  return (
    <Touchable {...screenLinkProps("Timeout")} onPress={() => navigation.navigate("Timeout")}>
      {content}
    </Touchable>
  );
}

const leftAligned = { p: { textAlign: "left" } } as const;

/** Each of the screen's settings is on unless the state has switched it off. */
const getShowFlag = (value?: string) => value === undefined || value === "true";

function SelfExclusionDesc() {
  const text = useJurisdictionStore(
    ({ jurisdictionSettings }) => jurisdictionSettings?.globalSettings?.richTextsSlices.SelfExclusionAddDesc,
  );
  return text ? <RichText data={text} typeProps={leftAligned} /> : null;
}

function RedirectButton() {
  const navigation = useNavigation();
  const button = useJurisdictionStore(
    ({ jurisdictionSettings }) => jurisdictionSettings?.globalSettings?.buttons.SelfExclusionAddRedirectButton,
  );
  if (!button?.label || !button.url) return null;
  const { label, url } = button;
  return <Button size="l" hierarchy="primary" label={label} onPress={() => openPage(navigation, { uri: url })} />;
}

/** Where users exclude themselves from playing for years. The state decides what it shows. */
export default function SelfExclusionAdd() {
  const { t } = useTranslation("rg");
  const settings = useJurisdictionStore(
    ({ jurisdictionSettings }) => jurisdictionSettings?.globalSettings?.keyValuePairs.SelfExclusionAdd,
  );
  const fields = useFields({ year: "", ssn: "", zipCode: "" });
  const { values, setFieldValue } = fields;
  const { showPicker, setShowPicker } = usePicker(values, setFieldValue, "year", periods);
  return (
    <KeyboardAvoidingViewNoAnimation behavior="padding" keyboardVerticalOffset={isIos ? 60 : 0} style={common.flex}>
      <ScrollableScreen
        screenNavBarProps={{ title: t("self_exclusion") }}
        scrollViewProps={{
          style: commonStyles.scrollView,
          nestedScrollEnabled: true,
          showsVerticalScrollIndicator: false,
        }}
        footer={
          showPicker ? (
            <Picker
              label={t("self_exclusion:select_time_period")}
              items={periods}
              pickedValue={values.year}
              handleValueChange={(year) => setFieldValue("year", year)}
              closePicker={() => setShowPicker(false)}
            />
          ) : null
        }
      >
        <Box gap="s24" paddingBottom="s16">
          <SelfExclusionDesc />
          {getShowFlag(settings?.showInfoBox) ? (
            <SelfExclusionPrompt shouldRedirect={getShowFlag(settings?.shouldInfoBoxRedirect)} />
          ) : null}
          {getShowFlag(settings?.showForm) ? <SelfExclusionForm {...fields} setShowPicker={setShowPicker} /> : null}
          {getShowFlag(settings?.showRedirectButton) ? <RedirectButton /> : null}
        </Box>
      </ScrollableScreen>
    </KeyboardAvoidingViewNoAnimation>
  );
}
