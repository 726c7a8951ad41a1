import { Picker, usePicker } from "../../design/inputs/Picker";
import { useTranslation } from "../../foundation/texts/texts";
import { STATES } from "../../session/state/states";
import { KycStepContainer } from "../KycStepContainer";
import type { AddressFields } from "../kycFields";
import { NextButton } from "../NextButton";
import { useOwnWayBack } from "../useOwnWayBack";
import { AddressForm, isBtnDisabled } from "./AddressForm";
import { useVerifyZipCode } from "./useVerifyZipCode";

type Props = {
  title: string;
  values: AddressFields;
  setFieldValue: (name: keyof AddressFields, value: string) => void;
  setAddressFormValues: (address: AddressFields) => void;
  /** For an address that is only corrected: takes the place of the next step. */
  onSave?: () => void;
};

/** A step that asks for a home address. */
export function AddressStep({ title, values, setFieldValue, setAddressFormValues, onSave }: Props) {
  const { t } = useTranslation("kyc");
  const { showPicker, setShowPicker } = usePicker(values, setFieldValue, "americanState", STATES);
  const { isZipValid, isPending } = useVerifyZipCode(values.zip);
  const closePicker = () => setShowPicker(false);
  useOwnWayBack(showPicker ? closePicker : undefined);
  return (
    <KycStepContainer
      title={title}
      subText={t("address_copy")}
      hasCloseIcon={!!onSave}
      button={
        <NextButton
          label={onSave && t("common:save")}
          disabled={isBtnDisabled(values, isZipValid)}
          loading={isPending}
          onPressButton={onSave}
        />
      }
      picker={
        showPicker ? (
          <Picker
            label={t("state")}
            items={STATES}
            pickedValue={values.americanState}
            handleValueChange={(state) => setFieldValue("americanState", state)}
            closePicker={closePicker}
          />
        ) : null
      }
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
