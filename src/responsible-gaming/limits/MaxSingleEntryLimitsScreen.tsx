import { useNavigation } from "@react-navigation/native";
import { trackRG } from "../../foundation/analytics/customerData";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../foundation/texts/texts";
import { activeLimitsSelector, useUserLimits } from "../../session/account/userLimits";
import { ActionItem } from "../ActionItem";
import { LimitLobby } from "./LimitLobby";
import { MAX_SINGLE_ENTRY_LIMIT_HEADER } from "./lobbyHeaders";

function SinglePlayLink() {
  const { t } = useTranslation("rg");
  const navigation = useNavigation();
  const { data: [limit] = [] } = useUserLimits({ select: activeLimitsSelector("SINGLE_WAGER") });
  const buttonLabel = limit?.amount ? "Edit" : "Add";
  const open = () => {
    const label = `Max Single Play Limit ${buttonLabel}`;
    if (limit) {
      trackRG.maxSingleEntryLimitsScreen(label, { amount: limit.amount });
      KivoAnalytics.trackProductEvent(AnalyticsEvent.EDIT_MAX_SINGLE_PLAY_LIMIT);
      navigation.navigate("MaxSingleEntryLimitEdit", { amount: limit.amount });
    } else {
      trackRG.maxSingleEntryLimitsScreen(label);
      KivoAnalytics.trackProductEvent(AnalyticsEvent.ADD_MAX_SINGLE_PLAY_LIMIT);
      navigation.navigate("MaxSingleEntryLimitAdd");
    }
  };
  return (
    <ActionItem
      label={t("max_single_play_limit")}
      secondaryLabel={limit?.amount ? toLocaleCurrency(limit.amount) : ""}
      buttonLabel={buttonLabel}
      testID="maxSingleEntryLimitButton"
      handlePress={open}
    />
  );
}

export default function MaxSingleEntryLimitsScreen() {
  return <LimitLobby {...MAX_SINGLE_ENTRY_LIMIT_HEADER} type="SINGLE_WAGER" links={<SinglePlayLink />} />;
}
