import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { useTranslation } from "../../foundation/texts/texts";
import { KycStepContainer } from "../KycStepContainer";
import { useKycFieldsStore } from "../kycFields";
import { NextButton } from "../NextButton";
import { NameInputs } from "../steps/NameInputs";

/** Corrects the name. Nothing changes until the user saves. */
export default function FirstLastNameReview() {
  const { t } = useTranslation("kyc");
  const navigation = useNavigation();
  const setMultipleFieldValues = useKycFieldsStore((store) => store.setMultipleFieldValues);
  const [values, setValues] = useState(() => {
    const { firstName, lastName } = useKycFieldsStore.getState().values;
    return { firstName, lastName };
  });
  const save = () => {
    setMultipleFieldValues(values);
    navigation.goBack();
  };
  return (
    <KycStepContainer
      hasCloseIcon
      title={t("name_retry_header")}
      subText={t("name_copy")}
      button={
        <NextButton label={t("common:save")} disabled={!values.firstName || !values.lastName} onPressButton={save} />
      }
    >
      <NameInputs
        values={values}
        setFieldValue={(name, value) => setValues((previous) => ({ ...previous, [name]: value }))}
      />
    </KycStepContainer>
  );
}
