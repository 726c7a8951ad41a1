import { useTranslation } from "../../foundation/texts/texts";
import { AddressStep } from "../address/AddressStep";
import { useKycFieldsStore } from "../kycFields";

export default function HomeAddressStep() {
  const { t } = useTranslation("kyc");
  const { values, setFieldValue, setAddressFormValues } = useKycFieldsStore();
  return (
    <AddressStep
      title={t("address_header")}
      values={values}
      setFieldValue={setFieldValue}
      setAddressFormValues={setAddressFormValues}
    />
  );
}
