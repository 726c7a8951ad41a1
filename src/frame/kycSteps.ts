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

/** Where verification begins, by the number of failed attempts. Past the end the account is suspended. */
export const initialKycScreens: readonly FirstScreen[] = [SSN, SSN, SCAN_ID];
const dobFirstScreens: readonly FirstScreen[] = [DOB, SSN, SCAN_ID];

export const getInitialKycScreens = ({ isDobFirst = false } = {}) => (isDobFirst ? dobFirstScreens : initialKycScreens);

/** Whether the operators want the date of birth to be asked first. */
export const isDobFirstAB = () => getRemoteConfigByKey(FirebaseRemoteSettings.KYC_DOB_FIRST).asBoolean();

/** The first time everything is asked for; after a failed check the user only looks it over. */
export const kycFlowTypes = { INITIAL: "initial", RETRY: "retry" } as const;
export type KycFlowType = (typeof kycFlowTypes)[keyof typeof kycFlowTypes];

type KycRoute = (typeof kycRouteNames)[keyof typeof kycRouteNames];

export const kycFlowOrderedSteps: readonly KycRoute[] = [SSN, FIRST_LAST_NAME, DOB, HOME_ADDRESS, ACKNOWLEDGEMENTS];
const dobFirstSteps: readonly KycRoute[] = [DOB, SSN, FIRST_LAST_NAME, HOME_ADDRESS, ACKNOWLEDGEMENTS];
export const kycRetryFlowOrderedSteps: readonly KycRoute[] = [SSN_RETRY, REVIEW_PERSONAL_INFO, ACKNOWLEDGEMENT_RETRY];

export const getKycFlowOrderedSteps = ({ isDobFirst = false, isFirstAttempt = false }) =>
  isDobFirst && isFirstAttempt ? dobFirstSteps : kycFlowOrderedSteps;

type Place = { flowType?: KycFlowType; isFirstAttempt: boolean; isDobFirst?: boolean };

/** The screen after a step. After the last one comes the check. */
export function getNextKycScreen(step: string, { flowType, isFirstAttempt, isDobFirst = isDobFirstAB() }: Place) {
  const steps: readonly string[] =
    flowType === "retry" ? kycRetryFlowOrderedSteps : getKycFlowOrderedSteps({ isDobFirst, isFirstAttempt });
  return (steps[steps.indexOf(step) + 1] ?? VERIFY_IDENTITY) as KycRoute;
}

/** Where a scan of the user's ID was started. */
export const IdpvSource = { KYC: "kyc", ACCOUNT_SETTING: "account_setting", MANAGE_CARD: "manage_card" } as const;

export type IdpvSource = (typeof IdpvSource)[keyof typeof IdpvSource];
