import { PlannedScreen } from "../frame/navigation/PlannedScreen";
import { defineRoutes } from "../frame/navigation/routes";
import { transitions } from "../frame/navigation/transitions";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      KycSelector: undefined;
      KycSsn: undefined;
      KycFirstLastName: undefined;
      KycDob: undefined;
      KycHomeAddress: undefined;
      KycAcknowledgements: { provider?: string } | undefined;
      KycSsnRetry: undefined;
      KycReviewPersonalInfo: undefined;
      KycAcknowledgementsRetry: { provider?: string } | undefined;
      KycFirstLastNameReview: undefined;
      KycDobReview: undefined;
      KycHomeAddressReview: undefined;
      KycScanId: { source?: "kyc" | "account_setting" | "manage_card" } | undefined;
      KycIdpvWebView: { uri: string };
      KycVerificationFailed: undefined;
      KycVerifyingIdentity: undefined;
      KycVerifyingIdpv: undefined;
      KycVerificationSuccess: undefined;
      /** `amount` has two decimals. */
      TrustlyWebview: { amount: string };
      TrustlyNumpad: undefined;
    }
  }
}

export const kycRoutes = defineRoutes({
  KycSelector: { screen: PlannedScreen },
  KycSsn: { screen: PlannedScreen },
  KycFirstLastName: { screen: PlannedScreen },
  KycDob: { screen: PlannedScreen },
  KycHomeAddress: { screen: PlannedScreen },
  KycAcknowledgements: { screen: PlannedScreen },
  KycSsnRetry: { screen: PlannedScreen },
  KycReviewPersonalInfo: { screen: PlannedScreen },
  KycAcknowledgementsRetry: { screen: PlannedScreen },
  KycFirstLastNameReview: { screen: PlannedScreen, options: transitions.slideUp },
  KycDobReview: { screen: PlannedScreen, options: transitions.slideUp },
  KycHomeAddressReview: { screen: PlannedScreen, options: transitions.slideUp },
  KycScanId: { screen: PlannedScreen, link: "kyc-scan-id" },
  KycIdpvWebView: { screen: PlannedScreen, options: transitions.slideUp },
  KycVerificationFailed: { screen: PlannedScreen, options: transitions.slideUpLocked },
  KycVerifyingIdentity: { screen: PlannedScreen, options: transitions.slideUpLocked },
  KycVerifyingIdpv: {
    screen: PlannedScreen,
    options: transitions.slideUpLocked,
    link: "kyc-verifying-idpv",
  },
  KycVerificationSuccess: { screen: PlannedScreen, options: transitions.verificationSuccess },
  TrustlyWebview: { screen: PlannedScreen, options: transitions.slideUp },
  TrustlyNumpad: { screen: PlannedScreen, options: transitions.slideUp },
});
