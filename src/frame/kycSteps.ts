import { FirebaseRemoteSettings, getRemoteConfigByKey } from "../foundation/remoteConfig/remoteConfig";

export const kycRouteNames = {
  SSN: "KycSsn",
  FIRST_LAST_NAME: "KycFirstLastName",
  DOB: "KycDob",
  HOME_ADDRESS: "KycHomeAddress",
  ACKNOWLEDGEMENTS: "KycAcknowledgements",
  ACKNOWLEDGEMENT_RETRY: "KycAcknowledgementsRetry",
  REVIEW_PERSONAL_INFO: "KycReviewPersonalInfo",
  SSN_RETRY: "KycSsnRetry",
  FIRST_LAST_NAME_REVIEW: "KycFirstLastNameReview",
  DOB_REVIEW: "KycDobReview",
  HOME_ADDRESS_REVIEW: "KycHomeAddressReview",
  VERIFICATION_SUCCESS: "KycVerificationSuccess",
  VERIFICATION_FAILED: "KycVerificationFailed",
  VERIFY_IDENTITY: "KycVerifyingIdentity",
  SCAN_ID: "KycScanId",
} as const;

const { SSN, DOB, SCAN_ID } = kycRouteNames;
type FirstScreen = typeof SSN | typeof DOB | typeof SCAN_ID;

/** Where verification begins, by the number of failed attempts. Past the end the account is suspended. */
export const initialKycScreens: readonly FirstScreen[] = [SSN, SSN, SCAN_ID];
const dobFirstScreens: readonly FirstScreen[] = [DOB, SSN, SCAN_ID];

export const getInitialKycScreens = ({ isDobFirst = false } = {}) => (isDobFirst ? dobFirstScreens : initialKycScreens);

/** Whether the operators want the date of birth to be asked first. */
export const isDobFirstAB = () => getRemoteConfigByKey(FirebaseRemoteSettings.KYC_DOB_FIRST).asBoolean();

/** Where a scan of the user's ID was started. */
export const IdpvSource = { KYC: "kyc", ACCOUNT_SETTING: "account_setting", MANAGE_CARD: "manage_card" } as const;

export type IdpvSource = (typeof IdpvSource)[keyof typeof IdpvSource];
