import { useNavigation } from "@react-navigation/native";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { LimitsModal } from "./LimitsModal";
import { useAddUserLimits } from "./limitRequests";
import { useAddLimitErrorMessage } from "./limitRules";
import { useLimitOfScreen } from "./useLimitOfScreen";

/** Sets a first limit, which takes effect at once. */
export default function LimitAdd() {
  const { t } = useTranslation("rg");
  const navigation = useNavigation();
  const { limit, duration, periodName, durationParams } = useLimitOfScreen();
  const { type, analytics } = limit;
  const { getErrorMessage } = useAddLimitErrorMessage(duration, type);
  const { mutate, isPending } = useAddUserLimits(({ amount }) => {
    const { event, label, trackCustomerEvent } = analytics.added;
    KivoAnalytics.trackProductEvent(event, { ...durationParams, amount });
    trackCustomerEvent(duration ? `${duration} ${label}` : label, { ...durationParams, amount });
    if (navigation.isFocused()) navigation.goBack();
  });
  return (
    <LimitsModal
      title={limit.title(periodName)}
      buttonLabel={t("add_limit")}
      errorMessageHandler={getErrorMessage}
      isButtonDisabled={isPending}
      handleButtonPress={(amount) => mutate({ type, ...durationParams, amount })}
    />
  );
}
