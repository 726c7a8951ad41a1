import type { ComponentProps } from "react";
import { usePicker } from "../../design/inputs/usePicker";
import { useTranslation } from "../../foundation/texts/texts";
import { STATES } from "../../session/state/states";
import { KycStepContainer } from "../KycStepContainer";
import type { AddressFields } from "../kycFields";
import { AddressForm, isBtnDisabled } from "./AddressForm";
import { useVerifyZipCode } from "./useVerifyZipCode";

type Frame = Omit<ComponentProps<typeof KycStepContainer>, "children" | "subText">;

type Props = Frame & {
  values: AddressFields;
  setFieldValue: (name: keyof AddressFields, value: string) => void;
  setAddressFormValues: (address: AddressFields) => void;
};

/** A step that asks for a home address. */
export function AddressStep({ values, setFieldValue, setAddressFormValues, ...frame }: Props) {
  const { t } = useTranslation("kyc");
  const { showPicker, setShowPicker } = usePicker(values, setFieldValue, "americanState", STATES);
  const { isZipValid, isPending } = useVerifyZipCode(values.zip);
  return (
    <KycStepContainer
      {...frame}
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
