import { useNavigation } from "@react-navigation/native";
import { useTranslation } from "../../foundation/texts/texts";
import { KycStepContainer } from "../KycStepContainer";
import { useKycFieldsStore } from "../kycFields";
import { NextButton } from "../NextButton";
import { DobInput } from "../steps/DobInput";
import { validateDob } from "../steps/dateOfBirth";

/** Corrects the date of birth. Each change is saved at once. */
export default function DobReview() {
  const { t } = useTranslation("kyc");
  const navigation = useNavigation();
  const dob = useKycFieldsStore(({ values }) => values.dateOfBirth);
  return (
    <KycStepContainer
      hasCloseIcon
      title={t("dob_retry_header")}
      subText={t("dob_copy")}
      button={
        <NextButton label={t("common:save")} disabled={!validateDob(dob)} onPressButton={() => navigation.goBack()} />
      }
    >
      <DobInput title={t("dob_retry_header")} />
    </KycStepContainer>
  );
}
