import { useMutation } from "@tanstack/react-query";
import { logger } from "../foundation/logging/logger";
import { ProvedKycSchema } from "../foundation/responses/verification";
import { GenericError } from "../foundation/rest/errors";
import { path } from "../foundation/rest/fields";
import { morvane } from "../foundation/rest/morvane";
import type { Infer } from "../foundation/rest/schema";
import { type KycFields, useKycFieldsStore } from "./kycFields";

type Individual = Infer<typeof ProvedKycSchema>["response"]["individual"];

/** Requests the data of the person whose social security number ends with these digits. */
async function fetchKycDataBySsn(ssn4: string) {
  try {
    return await morvane.post(path`/auth/user/prove-kyc`, ProvedKycSchema, { json: { ssn4 } });
  } catch (error) {
    // The whole response may contain the number.
    if (error instanceof GenericError) logger.warn("[PROVE KYC]", { status: error.status, codes: error.error_codes });
    throw error;
  }
}

function toKycFields({ firstName = "", lastName = "", dob = "", ssn, addresses }: Individual): Partial<KycFields> {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(dob) ?? [];
  const homeAddress = addresses?.[0];
  return {
    // When the service doesn't send these, keep what the user has typed: the check needs them. A date may lack its day.
    ...(ssn && { ssn: ssn.slice(-4) }),
    ...(day && { dateOfBirth: `${month}${day}${year}` }),
    firstName,
    lastName,
    address: homeAddress?.address ?? "",
    city: homeAddress?.city ?? "",
    americanState: homeAddress?.region ?? "",
    zip: homeAddress?.postalCode?.slice(0, 5) ?? "", // may be "07102-1234"
  };
}

/** Finds what the other steps would ask for, by the last digits of the social security number. */
export const useProveKycMutation = () =>
  useMutation({
    mutationFn: async () => {
      const { response } = await fetchKycDataBySsn(useKycFieldsStore.getState().values.ssn);
      return toKycFields(response.individual);
    },
    gcTime: 0,
  });
