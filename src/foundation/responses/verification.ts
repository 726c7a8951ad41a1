import { flag, listOf, record, text, undefinedIfInvalid } from "../rest/schema";

/** POST /auth/user/verify-code. A successful response means that the code is right, unless its body says otherwise. */
export const VerifiedCodeSchema = undefinedIfInvalid(record({ success: flag }));

/** POST /auth/user/update-password. The password counts as changed only if a valid response says so. */
export const PasswordUpdateSchema = undefinedIfInvalid(record({ data: record({ update: flag }) }));

const textIfValid = undefinedIfInvalid(text);

/** POST /auth/user/prove-kyc */
export const ProvedKycSchema = record({
  response: record({
    individual: record({
      firstName: textIfValid,
      lastName: textIfValid,
      /** Year, month and day, separated by dashes. */
      dob: textIfValid,
      ssn: textIfValid,
      addresses: undefinedIfInvalid(
        listOf(
          undefinedIfInvalid(
            record({ address: textIfValid, city: textIfValid, region: textIfValid, postalCode: textIfValid }),
          ),
        ),
      ),
    }),
  }),
});

/** POST /auth/user/check-id-comply */
export const IdentityCheckSchema = record({
  verification_success: flag,
  /** Whether only an ID scan can verify this user. */
  force_idpv: undefinedIfInvalid(flag),
});

/** GET /auth/user/id-comply/applicant-id */
export const ApplicantSchema = record({ data: record({ applicant_id: text }) });

/** POST /auth/user/id-comply/document-scan */
export const ScanPageSchema = record({ data: record({ url: text }) });

/** GET /auth/user/id-comply/document-scan */
export const ScanStatusSchema = record({ data: record({ status: undefinedIfInvalid(text) }) });

/** POST /auth/user/trustly/kyc. An invalid field counts as a failure: of the verification, or of the deposit made with it. */
export const BankVerificationSchema = record({
  verification_success: undefinedIfInvalid(flag),
  deposit_status: undefinedIfInvalid(text),
});
