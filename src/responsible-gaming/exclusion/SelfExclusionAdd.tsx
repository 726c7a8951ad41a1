import { useNavigation } from "@react-navigation/native";
import { Picker, usePicker } from "../../design/inputs/Picker";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import RichText from "../../design/richText/RichText";
import { KeyboardAvoidingViewNoAnimation } from "../../design/screen/KeyboardAvoidingViewNoAnimation";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { common } from "../../design/tokens/common";
import { openPage } from "../../design/webView/openPage";
import { isIos } from "../../device/platform/platform";
import { useTranslation } from "../../foundation/texts/texts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { commonStyles } from "../commonStyles";
import { periods } from "./periods";
import { SelfExclusionForm } from "./SelfExclusionForm";
import { SelfExclusionPrompt } from "./SelfExclusionPrompt";
import { useFields } from "./useFields";

const textLooks = { p: { textAlign: "left" } } as const;

/** What a state doesn't switch off is shown. */
const getShowFlag = (value?: string) => value === undefined || value === "true";

function SelfExclusionDesc() {
  const text = useJurisdictionStore(
    ({ jurisdictionSettings }) => jurisdictionSettings?.globalSettings?.richTextsSlices.SelfExclusionAddDesc,
  );
  return text ? <RichText data={text} typeProps={textLooks} /> : null;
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

/** The ways that the state offers to users who want to be kept from playing for years. */
export default function SelfExclusionAdd() {
  const { t } = useTranslation("rg");
  const shown = useJurisdictionStore(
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
          {getShowFlag(shown?.showInfoBox) ? (
            <SelfExclusionPrompt shouldRedirect={getShowFlag(shown?.shouldInfoBoxRedirect)} />
          ) : null}
          {getShowFlag(shown?.showForm) ? <SelfExclusionForm {...fields} setShowPicker={setShowPicker} /> : null}
          {getShowFlag(shown?.showRedirectButton) ? <RedirectButton /> : null}
        </Box>
      </ScrollableScreen>
    </KeyboardAvoidingViewNoAnimation>
  );
}
