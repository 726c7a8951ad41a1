import { useNavigation } from "@react-navigation/native";
import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { SmallChevronRightIcon } from "../../design/icons/chevronIcons";
import { EyeIcon } from "../../design/icons/inputIcons";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem } from "../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { KycStepContainer } from "../KycStepContainer";
import { type AddressFields, useKycFieldsStore } from "../kycFields";
import { NextButton } from "../NextButton";

const editScreens = {
  name: "KycFirstLastNameReview",
  dob: "KycDobReview",
  address: "KycHomeAddressReview",
} as const;

type Props = { label: string; value: string };

const PersonalInfo = ({ label, value, children }: Props & { children: ReactNode }) => (
  <View style={styles.row}>
    <View style={styles.text}>
      <Text variant="labelLarge" color="gray2">
        {label}
      </Text>
      <Text variant="bodyMedium">{value}</Text>
    </View>
    {children}
  </View>
);

const EditablePersonalInfo = ({ onPress, ...info }: Props & { onPress: () => void }) => (
  <Touchable role="button" onPress={onPress}>
    <PersonalInfo {...info}>
      <SmallChevronRightIcon />
    </PersonalInfo>
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: designSystem.colors.gray5,
  },
  text: { flex: 1, gap: 4 },
});

/** "12 Main St\nNewark, NJ 07102". Missing parts are left out. */
export function formatAddressText({ address, city, americanState, zip }: AddressFields) {
  const join = (parts: string[], separator: string) => parts.filter(Boolean).join(separator);
  const stateAndZip = join([americanState, zip], " ");
  const secondLine = join([city, stateAndZip], ", ");
  return join([address, secondLine], "\n").trim();
}

export const maskSsn = (ssn: string) => `••••• ${ssn.slice(-4)}`;

/** Adds the dashes to nine digits. */
export const formatedSSN = (ssn: string) => ssn.replace(/^(\d{3})(\d{2})(\d{4})$/, "$1-$2-$3");

/** Adds slashes to MMDDYYYY. Returns an empty text while the date is incomplete. */
export const formatDob = (date: string) => (/^\d{8}$/.test(date) ? date.replace(/^(..)(..)/, "$1/$2/") : "");

/** Shows the user's data before the check. All but the social security number can be corrected. */
export default function ReviewPersonalInfo() {
  const { t } = useTranslation("kyc");
  const navigation = useNavigation();
  const values = useKycFieldsStore((store) => store.values);
  const dob = formatDob(values.dateOfBirth);
  const [isSsnShown, setIsSsnShown] = useState(false);

  const edit = (field: keyof typeof editScreens) => () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.REVIEW_EDIT, { field });
    navigation.navigate(editScreens[field]);
  };
  const cancel = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.REVIEW_ABORT);
    navigation.goBack();
  };
  return (
    <KycStepContainer
      headerTitle={t("personal_info")}
      title={t("review_header")}
      subText={t("review_copy")}
      onCloseIconPress={cancel}
      // Closing the date's editor in a browser keeps a half-typed date. A check without a date would use up an attempt.
      button={<NextButton disabled={!dob} />}
    >
      <PersonalInfo label={t("ssn_full")} value={isSsnShown ? formatedSSN(values.ssn) : maskSsn(values.ssn)}>
        <Touchable
          role="button"
          aria-label={t(isSsnShown ? "hide_ssn" : "show_ssn")}
          hitSlop={12}
          onPress={() => setIsSsnShown(!isSsnShown)}
        >
          <EyeIcon isCrossed={isSsnShown} />
        </Touchable>
      </PersonalInfo>
      <EditablePersonalInfo
        label={t("full_name")}
        value={`${values.firstName} ${values.lastName}`}
        onPress={edit("name")}
      />
      <EditablePersonalInfo label={t("dob_header")} value={dob} onPress={edit("dob")} />
      <EditablePersonalInfo label={t("address")} value={formatAddressText(values)} onPress={edit("address")} />
    </KycStepContainer>
  );
}
