import { create } from "zustand";
import { clearOnSignOut } from "../foundation/stores/userData";

export const initialAcknowledgementValues = {
  tncAcknowledgementAccepted: false,
  infoAcknowledgementAccepted: false,
  prohibitedAcknowledgementAccepted: false,
  ageAcknowledgementAccepted: false,
};

const initialValues = {
  firstName: "",
  lastName: "",
  /** Month, day and year: MMDDYYYY. */
  dateOfBirth: "",
  /** Digits only: the last four at the first attempt, all nine later. */
  ssn: "",
  ...initialAcknowledgementValues,
  address: "",
  city: "",
  /** The state's code with two letters. */
  americanState: "",
  zip: "",
};

export type KycFields = typeof initialValues;
export type AddressFields = Pick<KycFields, "address" | "city" | "americanState" | "zip">;

type KycFieldsStore = {
  values: KycFields;
  setFieldValue: <Name extends keyof KycFields>(name: Name, value: KycFields[Name]) => void;
  setMultipleFieldValues: (values: Partial<KycFields>) => void;
  setAcknowledgementValues: (values: Partial<typeof initialAcknowledgementValues>) => void;
  setAddressFormValues: (values: Partial<AddressFields>) => void;
  reset: () => void;
};

/** The user's data for the verification. Kept in memory only, and cleared when the user signs out. */
export const useKycFieldsStore = create<KycFieldsStore>((set) => {
  const merge = (changes: Partial<KycFields>) => set(({ values }) => ({ values: { ...values, ...changes } }));
  return {
    values: initialValues,
    setFieldValue: (name, value) => merge({ [name]: value }),
    setMultipleFieldValues: merge,
    setAcknowledgementValues: merge,
    setAddressFormValues: merge,
    reset: () => set({ values: initialValues }),
  };
});

clearOnSignOut(() => useKycFieldsStore.getState().reset());
