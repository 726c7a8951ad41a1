import { Text } from "../../design/primitives/Text";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { Trans } from "../../foundation/texts/Trans";
import { useTranslation } from "../../foundation/texts/texts";
import { updateUserDataForIntercom, useLaunchIntercomMessenger } from "../../frame/supportMessenger";

type Props = {
  onSupportPress?: () => void;
  transactionType?: string;
  paymentAmount?: string;
  paymentMethod?: string;
  /** The route on which the user has pressed the link. */
  invokingScreen?: string;
};

/** A link to the support team. The props tell it which payment the question is about. */
export function ContactSupport({
  onSupportPress,
  transactionType,
  paymentAmount,
  paymentMethod,
  invokingScreen,
}: Props) {
  const { t } = useTranslation("common");
  const { launchIntercomMessenger } = useLaunchIntercomMessenger(() =>
    updateUserDataForIntercom({
      customAttributes: {
        payment_type: transactionType ?? "",
        payment_amount: paymentAmount ?? 0,
        payment_method: paymentMethod ?? "",
        current_route: invokingScreen ?? "",
      },
    }),
  );
  const contactSupport = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.CONTACT_SUPPORT);
    onSupportPress?.();
    launchIntercomMessenger();
  };
  return (
    <Text variant="bodySmall" color="gray2" textAlign="center">
      {`${t("need_help")}\n`}
      <Trans i18nKey="common:contact_our_support_team">
        {"Contact our "}
        <Text variant="bodySmall" color="gray2" textDecorationLine="underline" role="link" onPress={contactSupport}>
          <Text variant="bodySmall" color="gray2">
            support team
          </Text>
        </Text>
      </Trans>
    </Text>
  );
}
