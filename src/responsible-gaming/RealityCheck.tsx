import { InfoFilledIcon } from "../design/icons/infoIcons";
import { Banner } from "../design/primitives/Banner";
import { Box, Row, SizedBox } from "../design/primitives/Box";
import { RadioItem } from "../design/primitives/RadioItem";
import { Text } from "../design/primitives/Text";
import { Touchable } from "../design/primitives/Touchable";
import { LineSeparator } from "../design/screen/LineSeparator";
import { ScrollableScreen } from "../design/screen/ScrollableScreen";
import { trackRG } from "../foundation/analytics/customerData";
import { useTranslation } from "../foundation/texts/texts";
import { commonStyles } from "./ActionItem";

const option = "Every 15 minutes";

/** Explains the reminder. The only option is a fixed text, whatever the state's interval. A press on it is just reported. */
export default function RealityCheck() {
  const { t } = useTranslation("rg");
  return (
    <ScrollableScreen
      screenNavBarProps={{ title: t("reality_checks") }}
      scrollViewProps={{ style: commonStyles.scrollView }}
    >
      <Text fontSize={13} lineHeight={20} color="gray2">
        {t("reality_check_body")}
      </Text>
      <SizedBox height={16} />
      <Text fontSize={13} lineHeight={20} color="gray2">
        {t("reality_check_body_example")}
      </Text>
      <SizedBox height={20} />
      <Touchable role="radio" aria-checked onPress={() => trackRG.realityCheckScreen(option)}>
        <Row height={56} alignItems="center" justifyContent="space-between">
          <Text fontSize={15} color="gray2">
            {option}
          </Text>
          <Box width={24} height={24} alignItems="center" justifyContent="center">
            <RadioItem selected />
          </Box>
        </Row>
      </Touchable>
      <LineSeparator />
      <SizedBox height={24} />
      <Banner leftIcon={<InfoFilledIcon />} message={t("reality_check_banner")} borderColor="gray5" borderWidth={1} />
    </ScrollableScreen>
  );
}
