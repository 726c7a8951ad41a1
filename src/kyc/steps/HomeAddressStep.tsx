import { usePicker } from "../../design/inputs/usePicker";
import { useTranslation } from "../../foundation/texts/texts";
import { STATES } from "../../session/state/states";
import { AddressForm, isBtnDisabled } from "../address/AddressForm";
import { useVerifyZipCode } from "../address/useVerifyZipCode";
import { KycStepContainer } from "../KycStepContainer";
import { useKycFieldsStore } from "../kycFields";

export default function HomeAddressStep() {
  const { t } = useTranslation("kyc");
  const { values, setFieldValue, setAddressFormValues } = useKycFieldsStore();
  const { showPicker, setShowPicker } = usePicker(values, setFieldValue, "americanState", STATES);
  const { isZipValid, isPending } = useVerifyZipCode(values.zip);
  return (
    <KycStepContainer
      title={t("address_header")}
      subText={t("address_copy")}
      isNextDisabled={isBtnDisabled(values, isZipValid)}
      isNextBtnLoading={isPending}
      showPicker={showPicker}
      setShowPicker={setShowPicker}
      pickedValue={values.americanState}
      handlePickerChange={(state) => setFieldValue("americanState", state)}
    >
      <AddressForm
        values={values}
        setFieldValue={setFieldValue}
        setAddressFormValues={setAddressFormValues}
        setShowPicker={setShowPicker}
      />
    </KycStepContainer>
  );
}
