import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { useTranslation } from "../../foundation/texts/texts";
import { AddressStep } from "../address/AddressStep";
import { type AddressFields, useKycFieldsStore } from "../kycFields";

/** Corrects the address. Nothing changes until the user saves. */
export default function HomeAddressReview() {
  const { t } = useTranslation("kyc");
  const navigation = useNavigation();
  const setAddressFormValues = useKycFieldsStore((store) => store.setAddressFormValues);
  const [values, setValues] = useState<AddressFields>(() => {
    const { address, city, americanState, zip } = useKycFieldsStore.getState().values;
    return { address, city, americanState, zip };
  });
  const save = () => {
    setAddressFormValues(values);
    navigation.goBack();
  };
  return (
    <AddressStep
      title={t("address_retry_header")}
      values={values}
      setFieldValue={(name, value) => setValues((previous) => ({ ...previous, [name]: value }))}
      setAddressFormValues={setValues}
      onSave={save}
    />
  );
}
