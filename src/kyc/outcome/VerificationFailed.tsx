import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { ErrorIcon } from "../../frame/ErrorIcon";
import { OutcomeView } from "../../frame/OutcomeView";
import { usePreventAndroidBackNavigation } from "../../frame/usePreventAndroidBackNavigation";
import { ContactSupport } from "../../wallet/failures/ContactSupport";
import { useKycFieldsStore } from "../kycFields";
import { quitVerification } from "../quitVerification";
import { useKycRetryControl } from "./useKycRetryControl";

/** Tells that a check has failed, and leads to the next try while there is one. */
export default function VerificationFailed() {
  usePreventAndroidBackNavigation();
  const { t } = useTranslation("kyc");
  const { verificationFailureMessage, ctaLabel, retryOrLogout, attemptCount, isFindingOut } = useKycRetryControl();

  const goOn = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.ATTEMPT_FAILED_RETRY, { attemptCount });
    retryOrLogout();
  };
  const giveUp = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.ATTEMPT_FAILED_ABORT, { attemptCount });
    useKycFieldsStore.getState().reset();
    quitVerification();
  };
  return (
    <OutcomeView
      navBar={{ onClose: giveUp }}
      icon={<ErrorIcon />}
      title={t("verification_failed_header")}
      subtitle={t(verificationFailureMessage)}
      buttons={
        <Box gap="s16">
          <Button
            size="l"
            hierarchy="primary"
            label={t(`common:${ctaLabel}`)}
            loading={isFindingOut}
            disabled={isFindingOut}
            onPress={goOn}
          />
          <ContactSupport />
        </Box>
      }
    />
  );
}
