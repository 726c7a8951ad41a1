import { planned } from "../frame/navigation/PlannedScreen";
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
  KycSelector: { screen: planned("KycSelector") },
  KycSsn: { screen: planned("KycSsn") },
  KycFirstLastName: { screen: planned("KycFirstLastName") },
  KycDob: { screen: planned("KycDob") },
  KycHomeAddress: { screen: planned("KycHomeAddress") },
  KycAcknowledgements: { screen: planned("KycAcknowledgements") },
  KycSsnRetry: { screen: planned("KycSsnRetry") },
  KycReviewPersonalInfo: { screen: planned("KycReviewPersonalInfo") },
  KycAcknowledgementsRetry: { screen: planned("KycAcknowledgementsRetry") },
  KycFirstLastNameReview: { screen: planned("KycFirstLastNameReview"), options: transitions.slideUp },
  KycDobReview: { screen: planned("KycDobReview"), options: transitions.slideUp },
  KycHomeAddressReview: { screen: planned("KycHomeAddressReview"), options: transitions.slideUp },
  KycScanId: { screen: planned("KycScanId"), link: "kyc-scan-id" },
  KycIdpvWebView: { screen: planned("KycIdpvWebView"), options: transitions.slideUp },
  KycVerificationFailed: { screen: planned("KycVerificationFailed"), options: transitions.slideUpLocked },
  KycVerifyingIdentity: { screen: planned("KycVerifyingIdentity"), options: transitions.slideUpLocked },
  KycVerifyingIdpv: {
    screen: planned("KycVerifyingIdpv"),
    options: transitions.slideUpLocked,
    link: "kyc-verifying-idpv",
  },
  KycVerificationSuccess: { screen: planned("KycVerificationSuccess"), options: transitions.verificationSuccess },
  TrustlyWebview: { screen: planned("TrustlyWebview"), options: transitions.slideUp },
  TrustlyNumpad: { screen: planned("TrustlyNumpad"), options: transitions.slideUp },
});
