import { flag, ifReadable, listOf, record, text } from "../rest/shape";

/** POST /auth/user/verify-code */
export const CheckedCodeSchema = ifReadable(record({ success: flag }));

/** POST /auth/user/update-password */
export const UpdateSchema = ifReadable(record({ data: record({ update: flag }) }));

const optionalText = ifReadable(text);

/** POST /auth/user/prove-kyc */
export const ProvedKycSchema = record({
  response: record({
    individual: record({
      firstName: optionalText,
      lastName: optionalText,
      /** Year, month and day, separated by dashes. */
      dob: optionalText,
      ssn: optionalText,
      addresses: ifReadable(
        listOf(
          ifReadable(
            record({ address: optionalText, city: optionalText, region: optionalText, postalCode: optionalText }),
          ),
        ),
      ),
    }),
  }),
});

/** POST /auth/user/check-id-comply */
export const CheckSchema = record({
  verification_success: flag,
  /** Whether only an ID scan can verify this user. */
  force_idpv: ifReadable(flag),
});

/** GET /auth/user/id-comply/applicant-id */
export const ApplicantSchema = record({ data: record({ applicant_id: text }) });

/** POST /auth/user/id-comply/document-scan */
export const ScanPageSchema = record({ data: record({ url: text }) });

/** GET /auth/user/id-comply/document-scan */
export const ScanStatusSchema = record({ data: record({ status: ifReadable(text) }) });

/** POST /auth/user/trustly/kyc */
export const BankVerificationSchema = record({
  verification_success: ifReadable(flag),
  deposit_status: ifReadable(text),
});
