import { ScrollView } from "react-native";
import { LogoMarkIcon } from "../../design/icons/LogoMarkIcon";
import { AlertCircleIcon } from "../../design/icons/warningIcons";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Screen } from "../../design/screen/Screen";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { common } from "../../design/tokens/common";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import { toLocaleCurrency } from "../../foundation/money/money";
import { useTranslation } from "../../foundation/texts/texts";
import { type Referral, sampleReferralHistory } from "./raf";

const { purple1, utilityError } = designSystem.colors;

function ReferralResult({ status, amount }: Referral) {
  const isSettled = status === "settled";
  const backgroundColor = withOpacity(isSettled ? purple1 : utilityError, 0.16);
  return (
    <Row
      alignItems="center"
      height={24}
      paddingVertical="s2"
      paddingHorizontal="s8"
      borderRadius="r8"
      style={{ backgroundColor }}
    >
      {isSettled ? (
        <LogoMarkIcon width={16} height={16} fill={purple1} />
      ) : (
        <AlertCircleIcon width={16} height={16} color={utilityError} />
      )}
      <Text variant="labelMedium" color={isSettled ? "purple1" : "utilityError"} paddingLeft="s4">
        {isSettled ? toLocaleCurrency(amount) : "Expired"}
      </Text>
    </Row>
  );
}

export default function ReferralHistoryScreen() {
  const { t } = useTranslation("raf");
  return (
    <Screen>
      <ScreenNavBar title={t("referral_history")} />
      <ScrollView>
        <Box style={common.narrow}>
          {sampleReferralHistory.map((referral) => (
            <Row key={referral.from} alignItems="center" justifyContent="space-between" padding="s16">
              <Box>
                <Text variant="bodyMedium">{`${t("from")} ${referral.from}`}</Text>
                <Text variant="bodySmall" color="gray2">
                  {`${referral.status === "settled" ? t("awarded_on") : t("expired_on")} ${referral.awardedOn}`}
                </Text>
              </Box>
              <ReferralResult {...referral} />
            </Row>
          ))}
          {sampleReferralHistory.length === 0 ? (
            <Text variant="titleLarge" textAlign="center" padding="s40">
              {t("no_referral_history")}
            </Text>
          ) : null}
        </Box>
      </ScrollView>
    </Screen>
  );
}
