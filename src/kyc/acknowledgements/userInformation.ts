import type { KycFields } from "../kycFields";

/** Reads MMDDYYYY. */
const convertDobToObject = (text: string) => ({
  dob_day: Number(text.slice(2, 4)),
  dob_month: Number(text.slice(0, 2)),
  dob_year: Number(text.slice(4, 8)),
});

/** What the service wants to know of a user before it checks who it is. */
export const userInformation = (values: KycFields) => ({
  address: {
    first_name: values.firstName.trim(),
    last_name: values.lastName.trim(),
    street_name: values.address.trim(),
    city: values.city.trim(),
    state: values.americanState.trim(),
    post_code: values.zip.trim(),
    country: "US",
    national_id: values.ssn.trim(),
    date_of_birth: convertDobToObject(values.dateOfBirth),
  },
});
