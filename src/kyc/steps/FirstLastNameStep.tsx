import { useTranslation } from "../../foundation/texts/texts";
import { KycStepContainer } from "../KycStepContainer";
import { useKycFieldsStore } from "../kycFields";
import { NextButton } from "../NextButton";
import { NameInputs } from "./NameInputs";

export default function FirstLastNameStep() {
  const { t } = useTranslation("kyc");
  const { values, setFieldValue } = useKycFieldsStore();
  return (
    <KycStepContainer
      title={t("name_header")}
      subText={t("name_copy")}
      button={<NextButton disabled={!values.firstName || !values.lastName} />}
    >
      <NameInputs values={values} setFieldValue={setFieldValue} />
    </KycStepContainer>
  );
}
