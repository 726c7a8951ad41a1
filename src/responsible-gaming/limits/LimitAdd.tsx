import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import type { Routes } from "../../frame/navigation/routes";
import { LimitsModal } from "./LimitsModal";
import { describeLimit } from "./limitKinds";
import { useAddLimitErrorMessage } from "./limitRules";
import { useAddUserLimits } from "./useAddUserLimits";

type AddRoute = RouteProp<Routes, "DepositLimitAdd" | "EntryLimitAdd" | "MaxSingleEntryLimitAdd">;

/** A first limit of its kind, which holds at once. */
export default function LimitAdd() {
  const { t } = useTranslation("rg");
  const navigation = useNavigation();
  const { name, params } = useRoute<AddRoute>();
  const duration = params?.duration;
  const { type, title, added, scope } = describeLimit(name, duration);
  const { getErrorMessage } = useAddLimitErrorMessage(duration, type);
  const { mutate, isPending } = useAddUserLimits(({ amount }) => {
    KivoAnalytics.trackProductEvent(added.event, { ...scope, amount });
    added.track(duration ? `${duration} ${added.label}` : added.label, { ...scope, amount });
    if (navigation.isFocused()) navigation.goBack();
  });
  return (
    <LimitsModal
      title={title}
      buttonLabel={t("add_limit")}
      errorMessageHandler={getErrorMessage}
      isButtonDisabled={isPending}
      handleButtonPress={(amount) => mutate({ type, ...scope, amount })}
    />
  );
}
