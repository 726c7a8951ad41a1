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

const {
  SSN,
  FIRST_LAST_NAME,
  DOB,
  HOME_ADDRESS,
  ACKNOWLEDGEMENTS,
  SSN_RETRY,
  REVIEW_PERSONAL_INFO,
  ACKNOWLEDGEMENT_RETRY,
  VERIFY_IDENTITY,
  SCAN_ID,
} = kycRouteNames;
type FirstScreen = typeof SSN | typeof DOB | typeof SCAN_ID;

/**
 * The first screen for users who open the verification, by the number of failed attempts. The app has none of their details then. Users
 * who retry right after a failed attempt review what they entered instead. After the last attempt, the account is suspended.
 */
export const initialKycScreens: readonly FirstScreen[] = [SSN, SSN, SCAN_ID];
const dobFirstScreens: readonly FirstScreen[] = [DOB, SSN, SCAN_ID];

export const getInitialKycScreens = ({ isDobFirst = false } = {}) => (isDobFirst ? dobFirstScreens : initialKycScreens);

type KycRoute = (typeof kycRouteNames)[keyof typeof kycRouteNames];

/** The steps of a user who enters everything, at the first attempt or again at a later one. */
const kycFlowOrderedSteps: readonly KycRoute[] = [SSN, FIRST_LAST_NAME, DOB, HOME_ADDRESS, ACKNOWLEDGEMENTS];
/** The same steps in another order, which only first attempts have. */
const dobFirstSteps: readonly KycRoute[] = [DOB, SSN, FIRST_LAST_NAME, HOME_ADDRESS, ACKNOWLEDGEMENTS];
/** The steps of a retry right after a failed check: the user reviews what was entered. */
const kycRetryFlowOrderedSteps: readonly KycRoute[] = [SSN_RETRY, REVIEW_PERSONAL_INFO, ACKNOWLEDGEMENT_RETRY];

const getKycFlowOrderedSteps = ({ isDobFirst = false, isFirstAttempt = false }) =>
  isDobFirst && isFirstAttempt ? dobFirstSteps : kycFlowOrderedSteps;

/** Returns the screen after a step. The last step is followed by the check. */
export function getNextKycScreen(step: string, attempt: { isFirstAttempt: boolean; isDobFirst?: boolean }) {
  const firstSteps = getKycFlowOrderedSteps(attempt);
  const screens = [...firstSteps, VERIFY_IDENTITY, ...kycRetryFlowOrderedSteps, VERIFY_IDENTITY];
  return screens[(screens as string[]).indexOf(step) + 1];
}

/** Who verifies the user: a bank, or the verification service with what the user enters. */
export const KycProvider = { TRUSTLY: "trustly", IDCOMPLY: "idcomply" } as const;
export type KycProvider = (typeof KycProvider)[keyof typeof KycProvider];

/** Where a scan of the user's ID was started. */
export const IdpvSource = { KYC: "kyc", ACCOUNT_SETTING: "account_setting", MANAGE_CARD: "manage_card" } as const;

export type IdpvSource = (typeof IdpvSource)[keyof typeof IdpvSource];
