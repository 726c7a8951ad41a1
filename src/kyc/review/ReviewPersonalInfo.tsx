import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { EyeIcon } from "../../design/icons/EyeIcon";
import { Touchable } from "../../design/primitives/Touchable";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { KycStepContainer } from "../KycStepContainer";
import { useKycFieldsStore } from "../kycFields";
import { NextButton } from "../NextButton";
import { EditablePersonalInfo, PersonalInfo } from "./PersonalInfo";
import { formatAddressText, formatDob, formatedSSN, maskSsn } from "./shownValues";

const editors = {
  name: "KycFirstLastNameReview",
  dob: "KycDobReview",
  address: "KycHomeAddressReview",
} as const;

/** Shows all that is known of the user before the next check. All but the number can be corrected. */
export default function ReviewPersonalInfo() {
  const { t } = useTranslation("kyc");
  const navigation = useNavigation();
  const values = useKycFieldsStore((store) => store.values);
  const [isSsnShown, setIsSsnShown] = useState(false);

  const edit = (field: keyof typeof editors) => () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.REVIEW_EDIT, { field });
    navigation.navigate(editors[field]);
  };
  const giveUp = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.REVIEW_ABORT);
    navigation.goBack();
  };
  return (
    <KycStepContainer
      headerTitle={t("personal_info")}
      title={t("review_header")}
      subText={t("review_copy")}
      onCloseIconPress={giveUp}
      button={<NextButton />}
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
      <EditablePersonalInfo label={t("dob_header")} value={formatDob(values.dateOfBirth)} onPress={edit("dob")} />
      <EditablePersonalInfo label={t("address")} value={formatAddressText(values)} onPress={edit("address")} />
    </KycStepContainer>
  );
}
