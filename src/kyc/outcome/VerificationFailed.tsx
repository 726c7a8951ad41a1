import { useNavigation } from "@react-navigation/native";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { IdpvSource, initialKycScreens, kycRouteNames } from "../../frame/kycSteps";
import { OutcomeView } from "../../frame/OutcomeView";
import { ErrorIcon } from "../../frame/outcomeIcons";
import { usePreventAndroidBackNavigation } from "../../frame/preventLeaving";
import { useAuthUserConfig } from "../../session/account/userConfig";
import { appFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { ContactSupport } from "../../wallet/failures/ContactSupport";
import { useApplicantId } from "../applicantId";
import { useKycFieldsStore } from "../kycFields";
import { signOutOfVerification } from "../leaveVerification";
import { useNavigateToErrorModal } from "../useNavigateToErrorModal";

const texts = {
  locked: { ctaLabel: "logout", verificationFailureMessage: "verification_failed_copy_account_locked" },
  scan: { ctaLabel: "scan_id", verificationFailureMessage: "verification_failed_copy_idpv" },
  retry: { ctaLabel: "retry", verificationFailureMessage: "verification_failed_copy" },
} as const;

function getNextStep(failedCheckCount: number, canScanId: boolean): keyof typeof texts {
  // `initialKycScreens` lists the next attempt's first screen by the number of failed checks. After the last one, the
  // account is locked.
  if (failedCheckCount >= initialKycScreens.length) return "locked";
  const nextScreen = initialKycScreens[failedCheckCount];
  return canScanId && nextScreen === kycRouteNames.SCAN_ID ? "scan" : "retry";
}

/**
 * Returns what the user can do after a failed check. That depends on how many have failed, which only the service
 * counts.
 */
export function useKycRetryControl() {
  const navigation = useNavigation();
  const showScanFailed = useNavigateToErrorModal({ source: IdpvSource.KYC });
  const isScanOffered = useJurisdictionStore(appFlag("idpv_flow_enabled"));
  const { data: userConfig } = useAuthUserConfig({ refetchOnMount: "always" });
  const { data: applicant, isLoading } = useApplicantId();
  const { FAILED_KYC_COUNT: count = 0, IDPV_ALLOWED_IN_KYC: isScanAllowed = true } = userConfig?.data.config ?? {};

  const nextStep = getNextStep(count, isScanOffered && isScanAllowed);

  const actions = {
    locked: signOutOfVerification,
    scan: () =>
      applicant?.applicant_id ? navigation.navigate("KycScanId", { source: IdpvSource.KYC }) : showScanFailed(),
    retry() {
      useKycFieldsStore.getState().setFieldValue("ssn", "");
      navigation.navigate("KycSsnRetry");
    },
  };
  return {
    ...texts[nextStep],
    retryOrLogout: actions[nextStep],
    attemptCount: count,
    /** True while it is unknown whether the user's ID can be scanned. */
    isLoadingApplicant: nextStep === "scan" && isLoading,
  };
}

export default function VerificationFailed() {
  usePreventAndroidBackNavigation();
  const { t } = useTranslation("kyc");
  const { verificationFailureMessage, ctaLabel, retryOrLogout, attemptCount, isLoadingApplicant } =
    useKycRetryControl();

  const startNextStep = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.ATTEMPT_FAILED_RETRY, { attemptCount });
    retryOrLogout();
  };
  const abandon = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.ATTEMPT_FAILED_ABORT, { attemptCount });
    useKycFieldsStore.getState().reset();
    signOutOfVerification();
  };
  return (
    <OutcomeView
      navBar={{ onClose: abandon }}
      icon={<ErrorIcon />}
      title={t("verification_failed_header")}
      subtitle={t(verificationFailureMessage)}
      buttons={
        <Box gap="s16">
          <Button
            size="l"
            hierarchy="primary"
            label={t(`common:${ctaLabel}`)}
            loading={isLoadingApplicant}
            disabled={isLoadingApplicant}
            onPress={startNextStep}
          />
          <ContactSupport />
        </Box>
      }
    />
  );
}
