import { Fragment } from "react";
import { InfoFilledIcon } from "../../design/icons/InfoFilledIcon";
import { WhenLoaded } from "../../design/loading/WhenLoaded";
import { Banner } from "../../design/primitives/Banner";
import { Box, TouchableBox } from "../../design/primitives/Box";
import { SizedBox } from "../../design/primitives/SizedBox";
import { Text } from "../../design/primitives/Text";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { trackRG } from "../../foundation/analytics/customerData";
import { Trans } from "../../foundation/texts/Trans";
import { useTranslation } from "../../foundation/texts/texts";
import { useLaunchIntercomMessenger } from "../../frame/supportMessenger";
import { commonStyles } from "../commonStyles";
import { useStateLimits } from "./stateLimits";

function SupportBanner() {
  const { launchIntercomMessenger } = useLaunchIntercomMessenger();
  return (
    <Banner
      leftIcon={<InfoFilledIcon />}
      borderWidth={1}
      borderColor="gray5"
      message={
        <Trans i18nKey="rg:state_limits_info_box">
          {""}
          <Text
            variant="bodySmall"
            fontWeight="bold"
            textDecorationLine="underline"
            role="link"
            onPress={launchIntercomMessenger}
          >
            <Text variant="bodySmall" fontWeight="bold">
              contact support
            </Text>
          </Text>
        </Trans>
      }
    />
  );
}

/** What the state where the user stands allows. */
export default function StateLimitsScreen() {
  const { t } = useTranslation("rg");
  const query = useStateLimits();
  return (
    <ScrollableScreen
      screenNavBarProps={{ title: t("jurisdiction_limits") }}
      scrollViewProps={{ style: commonStyles.scrollView }}
    >
      <Box paddingBottom="s20">
        <Text variant="bodySmall" color="gray2">
          {t("state_limits_body")}
        </Text>
        <SizedBox height={28} />
        <Text role="heading" variant="headlineMedium">
          {t("current_limits")}
        </Text>
        <SizedBox height={12} />
        <WhenLoaded query={query} retry={query.refetch}>
          {(limits) =>
            limits.map(({ id, title, description }, place) => (
              <Fragment key={id}>
                {place > 0 ? <LineSeparator /> : null}
                <TouchableBox
                  minHeight={56}
                  justifyContent="center"
                  focusable={false}
                  onPress={() => trackRG.realityCheckScreen(title)}
                >
                  <Text variant="bodyMedium">{title}</Text>
                  <Text variant="bodySmall" color="gray2">
                    {description}
                  </Text>
                </TouchableBox>
              </Fragment>
            ))
          }
        </WhenLoaded>
        <SizedBox height={28} />
        <SupportBanner />
      </Box>
    </ScrollableScreen>
  );
}
